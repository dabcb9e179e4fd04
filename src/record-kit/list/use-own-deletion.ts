import { sameId, type Id } from '@/common/values'
import type { RepeatableResult } from '@/network/http/farm-result'
import { headOf, submit, useAction, type Card } from '@/page-kit'
import { refreshList, showConfirm, showToast } from '@/runtime'
import { useUserStore } from '@/store/user'

/** Returns a function that gives a record its card's action: "删除" for its creator, none for anyone else. */
export function useOwnDeletion(send: (id: Id) => Promise<RepeatableResult>, question = '确定要删除吗？') {
  const store = useUserStore()
  const remove = useAction(async (id: Id, card: Card) => {
    if (!(await showConfirm('提示', question, { about: headOf(card) }))) return
    const result = await submit(() => send(id), '删除中')
    if (!result) return
    showToast(result.msg)
    refreshList.emit()
  })
  return ({ id, createBy }: { id: Id; createBy?: Id | null }): Card['action'] =>
    sameId(createBy, store.user.id) && { text: '删除', run: (card) => remove(id, card) }
}
