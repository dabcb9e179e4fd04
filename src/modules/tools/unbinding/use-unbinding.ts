import { computed, ref, shallowRef } from 'vue'
import { rateLimit } from '@/common/timing'
import { sendOnce, submit, useAction } from '@/page-kit'
import { showConfirm, showNotice, showToast, untilScopeEnds, usePage, useTimers } from '@/runtime'
import type { Found, Unbinding } from './unbindings'

const BETWEEN_QUESTIONS_MS = 500

export function useUnbinding(family: Unbinding) {
  const page = usePage()
  const { after } = useTimers()
  const text = ref('')
  const latest = shallowRef<{ asked: string; found?: Found }>()
  /** What was found for another text must not be unbound under this one. */
  const found = computed(() => (latest.value?.asked === text.value ? latest.value.found : undefined))

  const lookUp = rateLimit(async () => {
    const asked = text.value
    latest.value = undefined
    if (!asked) return showToast(`请输入${family.label}`)
    const answer = await family.lookUp(asked)
    if (asked !== text.value) return
    latest.value = { asked, found: answer.found }
    if (!answer.result.isOk) return showNotice('提示', answer.result.msg)
    if (!answer.found) showToast('请输入正确的设备编号或序列号')
  }, family.pause)
  untilScopeEnds(lookUp.cancel)

  async function chosenReset() {
    const { reset } = family
    if (!reset) return
    await new Promise<void>((resolve) => after(BETWEEN_QUESTIONS_MS, resolve))
    // "否" unbinds too.
    const buttons = { cancelText: '否', confirmText: reset.confirmText, cancelLoses: true }
    if (await showConfirm('提示', '是否重置校准数据？', buttons)) return reset
  }

  const unbind = useAction(async () => {
    const device = found.value
    const { question, confirmText } = family
    if (!device || !(await showConfirm('提示', question + device.name, { confirmText }))) return
    const reset = await chosenReset()
    if (!(await submit(() => device.unbind(reset ? 1 : 0), '解绑中'))) return
    showToast('解绑成功')
    text.value = ''
    latest.value = undefined
    if (reset) {
      const result = await sendOnce(() => reset.send(), '重置中')
      if (result) showToast(result.isOk ? '重置成功' : `解绑成功，重置失败：${result.msg}`)
    }
    if (family.leavesAfterwards) await page.back()
  })

  return { text, found, lookUp, unbind }
}
