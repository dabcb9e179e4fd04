/*
 * Follows a draft's cover while pictures come and go, and checks which gap is reported first. The
 * tests change a draft in place and mostly read the result through formToSend, as a save would.
 */
import { expect, test } from 'vitest'
import { addPictures, draftOf, formToSend, problemOf, removePicture, removeVideo } from './draft'

test('the cover stays with its picture, and falls to the first when that goes or more are added', () => {
  const draft = draftOf({ id: 1, type: 1, image: 'a,b,c,d', cover: 'c' })
  const cover = () => formToSend(draft, []).cover
  removePicture(draft, 0)
  addPictures(draft, [])
  expect(cover()).toBe('c')
  removePicture(draft, 1)
  expect(cover()).toBe('b')
  draft.coverIndex = 1
  // Two kept and nine added make eleven, so the last two are cut, and the cover moves from d back
  // to b.
  addPictures(draft, [...'123456789'])
  expect(formToSend(draft, [])).toMatchObject({ cover: 'b', image: 'b,d,1,2,3,4,5,6,7' })
})

test('without its video, a note goes on as a picture note with the cover', () => {
  const draft = draftOf({ id: 1, type: 2, categoryId: 1, video: 'v', cover: 'c' })
  removeVideo(draft)
  expect(problemOf(draft)).toBeUndefined()
  expect(formToSend(draft, [])).toMatchObject({ type: 1, image: 'c', cover: 'c', video: '' })
})

// In the fourth row the cover alone does not count as a picture, since a picture note takes its
// pictures from `image`.
test.each([
  [{ type: 2 }, '请添加内容视频'],
  [{ type: 2, video: 'v' }, '请选择内容分类'],
  [{ type: 2, video: 'v', categoryId: 1 }, '请上传封面图'],
  [{ type: 1, categoryId: 1, cover: 'gone' }, '请上传封面图'],
  [{ type: 2, video: 'v', categoryId: 1, cover: 'c' }, undefined],
])('%o: %s', (note, problem) => expect(problemOf(draftOf({ id: 1, ...note }))).toBe(problem))
