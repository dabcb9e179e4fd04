import { computed, reactive } from 'vue'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PushSubscription } from '@/network/http/farm-api/shell/account'
import { sendOnce, useRemote } from '@/page-kit'
import { showNotice, showToast, withLoading } from '@/runtime'

export function useSubscriptions() {
  const remote = useRemote(() => withLoading('加载中', farmApi.getMySubPush()))
  /** What switches are being set to. They rest meanwhile, so that two changes cannot overtake each other. */
  const saving = reactive(new Map<Id, boolean>())
  const list = computed(() =>
    (remote.data ?? []).map((entry) => ({ ...entry, subIf: saving.get(entry.id) ?? entry.subIf })),
  )

  async function save({ id }: PushSubscription, subIf: boolean) {
    saving.set(id, subIf)
    const result = await sendOnce(() => farmApi.doEditMySubPush({ subIf, typeId: id }), null)
    const stored = remote.data?.find((entry) => entry.id === id)
    if (result?.isOk && stored) stored.subIf = subIf
    saving.delete(id)
    return result
  }

  async function change(entries: PushSubscription[], subIf: boolean) {
    const due = entries.filter((entry) => entry.subIf !== subIf && !saving.has(entry.id))
    const results = await Promise.all(due.map((entry) => save(entry, subIf)))
    const refusal = results.find((result) => result?.isOk === false)
    if (refusal) await showNotice('提示', refusal.msg)
    else if (due.length) showToast('操作成功')
  }

  return { list, saving, change, anyOn: computed(() => list.value.some(({ subIf }) => subIf)) }
}
