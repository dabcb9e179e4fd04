import { computed, reactive } from 'vue'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PushSubscription } from '@/network/http/farm-api/shell/account'
import { useRemote } from '@/page-kit'
import { showNotice, showToast, withLoading } from '@/runtime'

export function useSubscriptions() {
  const remote = useRemote(() => withLoading('加载中', farmApi.getMySubPush()))
  const list = computed(() => remote.data ?? [])
  /** A switch rests while its change is under way, so that two changes cannot overtake each other. */
  const saving = reactive(new Set<Id>())

  async function save(entry: PushSubscription, subIf: boolean) {
    entry.subIf = subIf
    saving.add(entry.id)
    const result = await farmApi.doEditMySubPush({ subIf, typeId: entry.id })
    saving.delete(entry.id)
    if (!result.isOk) entry.subIf = !subIf
    return result
  }

  async function change(entries: PushSubscription[], subIf: boolean) {
    const due = entries.filter((entry) => entry.subIf !== subIf && !saving.has(entry.id))
    const results = await Promise.all(due.map((entry) => save(entry, subIf)))
    if (results.some(({ unanswered }) => unanswered)) void remote.reload()
    const refusal = results.find(({ isOk }) => !isOk)
    if (refusal) await showNotice('提示', refusal.msg)
    else if (due.length) showToast('操作成功')
  }

  return { list, saving, change, anyOn: computed(() => list.value.some(({ subIf }) => subIf)) }
}
