import { until } from '@vueuse/core'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import type { Id } from '@/common/values'
import * as api from '@/network/http/mall-api/cart'
import { readPersistently } from '@/network/http/transport'
import { useAction, useLatest, whenFresh } from '@/page-kit'
import {
  answerLost,
  onPageShow,
  onPullDownRefresh,
  readToOpen,
  showConfirm,
  showError,
  showToast,
} from '@/runtime'
import { useMallStore } from '@/store/mall'
import { preOrder, useMallRemote, write } from '../../kit'
import { chosenOf, markOf, toggled, withModeSwitched, type Selection } from './cart-selection'
import { useCartCount } from './use-cart-count'
import { useQuantities } from './use-quantities'

const linesOf = (groups: api.CartGroup[]) => groups.flatMap(({ cartInfoList }) => cartInfoList ?? [])
const idsOf = (lines: api.CartLine[]) => lines.map(({ id }) => id)

export function useCart() {
  const mall = useMallStore()
  const quantities = useQuantities(recount)
  const total = useCartCount()
  const invalid = useMallRemote(() => api.getCartList({ isValid: false }), { immediate: false })
  const valid = useMallRemote(readCart, { immediate: false, onData: quantities.forget })

  async function readCart() {
    // Asking for the cart with a token that has run out would end the whole session.
    await mall.GetTokenIsExist().catch(() => {})
    if (!mall.isLogin) return { code: 200, message: '', data: [] }
    void total.reload()
    const [answer] = await quantities.readSettled(() =>
      readPersistently(() => Promise.all([api.getCartList({ isValid: true }), invalid.reload()])),
    )
    return { ...answer, data: answer.data ?? [] }
  }

  const groups = computed(() =>
    ((mall.isLogin && valid.data) || []).map((group) => ({
      ...group,
      cartInfoList: group.cartInfoList?.map(quantities.asSet),
    })),
  )
  const invalidGroups = computed(() => (mall.isLogin && invalid.data) || [])
  const lines = computed(() => linesOf(groups.value))
  const selection = shallowRef<Selection>({ ticked: [], isManaging: false })
  const chosen = computed(() => chosenOf(lines.value, selection.value))
  const untickAll = () => (selection.value = { ...selection.value, ticked: [] })

  function reload() {
    untickAll()
    return valid.reload()
  }

  /** Keeps the ticks, unless the quantities that they would be priced with stay unknown. */
  async function recount() {
    // Has the cart read now, and once more when the mall must have carried out what it did not answer.
    answerLost.emit()
    // That reads nothing while another page is in front.
    if (!valid.busy) void valid.reload()
    await until(() => valid.busy).toBe(false)
    if (!valid.fresh) untickAll()
  }

  function refresh() {
    selection.value = { ticked: [], isManaging: false }
    return reload()
  }
  onPageShow(valid.reload)
  onPullDownRefresh(refresh)

  const totals = ref<api.CartTotals>({})
  const isPricing = ref(false)
  const nextPricing = useLatest()

  async function reprice() {
    const isCurrent = nextPricing()
    isPricing.value = chosen.value.length > 0 && !selection.value.isManaging
    if (!isPricing.value) return void (totals.value = {})
    if (quantities.isSaving.value) return
    try {
      const { data } = await api.calculateCartPrice(idsOf(chosen.value))
      if (!isCurrent()) return
      totals.value = data ?? {}
      isPricing.value = false
    } catch (error) {
      if (!isCurrent()) return
      showError(error)
      // Nothing stays ticked beside a total of 0.
      untickAll()
    }
  }
  watch([chosen, quantities.isSaving], reprice)

  /** An action on the ticked lines. */
  const withChosen = (task: (ids: Id[]) => Promise<unknown>) =>
    useAction(() => (chosen.value.length ? task(idsOf(chosen.value)) : showToast('请选择产品')))

  const checkOut = withChosen(async (ids) => {
    if (!(await readToOpen(quantities.settled()))) return
    if (!(await whenFresh(valid, () => chosen.value.map(({ id, cartNum }) => [id, cartNum])))) return
    mall.productType = 'normal'
    await preOrder(
      'shoppingCart',
      ids.map((id) => ({ shoppingCartId: Number(id) })),
      valid.reload,
    )
  })

  // What was ticked to be bought is still ticked.
  const remove = withChosen(
    async (ids) =>
      (await showConfirm('提示', `确定删除选中的${ids.length}种商品吗？`)) &&
      (await write(() => api.deleteCartItems(ids))) &&
      reload(),
  )
  const collect = withChosen(
    async (ids) =>
      (ids.length === 1 || (await showConfirm('提示', `确定将选中的${ids.length}种商品移入收藏吗？`))) &&
      (await write(() => api.moveCartToCollection(ids), '收藏成功')) &&
      reload(),
  )

  const invalidLines = computed(() => linesOf(invalidGroups.value))
  const clearInvalid = useAction(async () => {
    if (!(await write(() => api.deleteCartItems(idsOf(invalidLines.value))))) return
    showToast('清除成功')
    invalid.data = []
  })

  return reactive({
    source: valid,
    isEmpty: computed(() => !!valid.data && !groups.value.length && !invalidGroups.value.length),
    count: computed(() => (mall.isLogin ? total.count : 0)),
    groups,
    lines,
    invalidGroups,
    invalidLines,
    isManaging: computed(() => selection.value.isManaging),
    chosen,
    chosenPieces: computed(() => chosen.value.reduce((sum, { cartNum }) => sum + cartNum, 0)),
    totals,
    isPricing,
    markOf: (some: api.CartLine[]) => markOf(some, selection.value),
    toggle: (some: api.CartLine[]) => (selection.value = toggled(some, selection.value)),
    switchMode: () => (selection.value = withModeSwitched(lines.value, selection.value)),
    changeQuantity: quantities.change,
    reload,
    checkOut,
    remove,
    collect,
    clearInvalid,
  })
}

export type Cart = ReturnType<typeof useCart>
