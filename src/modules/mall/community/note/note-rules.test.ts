/*
 * Checks where a long text is cut and which pictures a note shows.
 */
import { expect, test } from 'vitest'
import { foldedText, picturesOf } from './note-rules'

// The last text has 71 characters but 73 UTF-16 units; the cut keeps its 70th character, an emoji,
// whole.
test.each([
  [null, undefined],
  ['猪'.repeat(70), undefined],
  ['猪'.repeat(71), `${'猪'.repeat(70)}...`],
  [`${'猪'.repeat(69)}🐷🐷`, `${'猪'.repeat(69)}🐷...`],
])('a text folds after 70 whole characters (%#)', (content, folded) => {
  expect(foldedText(content)).toBe(folded)
})

test.each([
  [1, 'a,b', ['a', 'b']],
  [1, 'a', ['cover']],
  [1, '', []],
  [2, '', ['cover']],
])('a note of type %i with the pictures "%s" shows %j', (type, image, shown) => {
  expect(picturesOf({ type, image, cover: 'cover' })).toEqual(shown)
})
