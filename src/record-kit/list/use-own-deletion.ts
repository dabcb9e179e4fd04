import { sameId, type Id } from '@/common/values'
import type { RepeatableResult } from '@/network/http/farm-result'
import { headOf, sendOnce, useAction, type Card } from '@/page-kit'
import { showConfirm, showToast } from '@/runtime'
import { useUserStore } from '@/store/user'

interface DeletionOptions {
  send: (id: Id) => Promise<RepeatableResult>
  /** Runs once the platform's answer has been toasted. After a refusal too, the list may hold what has gone. */
  onAnswer: () => unknown
  /** @default "确定要删除吗？" */
  question?: string
}

/** Returns a function that gives a record its card's action: "删除" for its creator, none for anyone else. */
export function useOwnDeletion({ send, onAnswer, question = '确定要删除吗？' }: DeletionOptions) {
  const store = useUserStore()
  const remove = useAction(async (id: Id, card: Card) => {
    if (!(await showConfirm('提示', question, { about: headOf(card) }))) return
    const result = await sendOnce(() => send(id), '删除中')
    if (!result) return
    showToast(result.msg)
    onAnswer()
  })
  return ({ id, createBy }: { id: Id; createBy?: Id | null }): Card['action'] =>
    sameId(createBy, store.user.id) && { text: '删除', run: (card) => remove(id, card) }
}
