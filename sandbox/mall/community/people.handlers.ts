/*
 * Answers the profile pages, the lists of who follows whom, and the notes someone wrote or liked.
 * Follows are stored on one side only, as each member's set of fans, so both directions are worked
 * out from `fansOf`. `userRecord` builds a member as the viewer sees them, and `records` does so
 * for a list.
 */
import type { CommunityUser } from '@/network/http/mall-api/community'
import type { Account } from '../../accounts/directory'
import { defineHandlers, type Call } from '../../core/handlers'
import type { World } from '../../core/world'
import { mallPage } from '../shop/answers'
import { fansOf, includes, memberOf, members, signatures, type Member } from './members'
import { likesOf, notePage, notes, published } from './notes'

/**
 * Whom the user follows is not stored anywhere, so this looks for them among the fans of every
 * member.
 */
const followedBy = (world: World, userId: number) =>
  members(world).filter(({ id }) => fansOf(world, id).has(userId))

const writtenBy = (world: World, userId: number) =>
  published(world).filter(({ authorId }) => authorId === userId)

/**
 * `otherFans` is split off so that it reaches the answer only as part of `fansNum`. Likes are
 * summed over published notes, so one under review adds nothing.
 */
function userRecord(world: World, { otherFans, ...member }: Member, viewer?: Account): CommunityUser {
  const fans = fansOf(world, member.id)
  return {
    ...member,
    isConcerned: includes(fans, viewer),
    concernedNum: followedBy(world, member.id).length,
    fansNum: otherFans + fans.size,
    likeNum: writtenBy(world, member.id).reduce((sum, note) => sum + likesOf(note), 0),
  }
}

const records = ({ world, account }: Call, found: Member[]) =>
  found.map((member) => userRecord(world, member, account))

export default defineHandlers(({ mall }) => {
  mall.get('community/user/my/home/page', ({ world, account }) =>
    userRecord(world, memberOf(world, account.id), account),
  )
  mall.open.get('community/user/home/page/:id', ({ world, account, params }) =>
    userRecord(world, memberOf(world, params.id), account),
  )
  mall.post<{ signature: string }>('community/user/edit/signature', ({ world, account, body }) => {
    // `members` reads this map whenever it builds the accounts, so the new text shows from the
    // next call on.
    signatures(world).set(account.id, body.signature)
    return '修改成功'
  })

  mall.get('community/user/my/concerned/list', (call) =>
    mallPage(records(call, followedBy(call.world, call.account.id)), call.query),
  )
  mall.get('community/user/my/fans/list', (call) => {
    const fans = [...fansOf(call.world, call.account.id)].map((id) => memberOf(call.world, id))
    // In a list of fans, the flag tells whether the caller follows that fan back, and it goes out
    // under another name.
    const rows = records(call, fans).map(({ isConcerned, ...fan }) => ({
      ...fan,
      isFansConcerned: isConcerned,
    }))
    return mallPage(rows, call.query)
  })

  // Reads `notes`, not `published`, so that authors also see their own notes that are waiting or
  // refused.
  mall.get('community/note/my/list', (call) =>
    notePage(
      call,
      notes(call.world).filter(({ authorId }) => authorId === call.account.id),
    ),
  )
  mall.get('community/note/my/like/list', (call) =>
    notePage(
      call,
      published(call.world).filter(({ likedBy }) => likedBy.has(call.account.id)),
    ),
  )
  mall.open.get('community/note/author/list/:id', (call) =>
    notePage(call, writtenBy(call.world, Number(call.params.id))),
  )
})
