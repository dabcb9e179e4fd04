import { reactive, ref } from 'vue'
import { resetCartLine, type CartLine } from '@/network/http/mall-api/cart'
import { getProductDetail } from '@/network/http/mall-api/goods'
import { submit, useAction } from '@/page-kit'
import { readToOpen, showError, showToast } from '@/runtime'
import { stockedDefault } from '../../kit/sku/sku-rules'
import { useSkuChoice } from '../../kit/sku/use-sku-choice'

/** Gives a line whose SKU is gone another. */
export function useReselect(onSaved: () => Promise<unknown>) {
  const choice = useSkuChoice(stockedDefault)
  const isOpen = ref(false)
  let line: CartLine | undefined

  const open = useAction(async (stale: CartLine) => {
    const asked = getProductDetail({ id: stale.productId, marketingType: 0, type: 0, groupActivityId: '' })
    const answer = await readToOpen(asked).catch(showError)
    if (!answer?.data) return
    line = stale
    choice.load(answer.data)
    isOpen.value = true
  })

  const confirm = useAction(async () => {
    if (choice.objection || !choice.sku || !line) return showToast(choice.objection)
    const { id, productId } = line
    const chosen = { id, productId, num: choice.quantity, unique: choice.sku.id }
    if (!(await submit(() => resetCartLine(chosen), '加载中'))) return
    isOpen.value = false
    showToast('添加购物车成功')
    await onSaved()
  })

  return reactive({ choice, isOpen, open, confirm })
}
