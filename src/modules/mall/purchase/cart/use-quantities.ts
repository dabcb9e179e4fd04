import { computed, shallowReactive } from 'vue'
import type { Id } from '@/common/values'
import { changeCartNum, type CartLine } from '@/network/http/mall-api/cart'
import { isMallRefusal } from '@/network/http/mall-client'
import { showError } from '@/runtime'

/**
 * Shows a new quantity at once and brings the server up to it, one request at a time for each line.
 * `onUnanswered` is called when it is unknown whether the server took one.
 */
export function useQuantities(onUnanswered: () => unknown) {
  const saves = shallowReactive(new Map<Id, Promise<boolean>>())
  let changes = 0

  async function save(line: CartLine, accepted: number): Promise<boolean> {
    try {
      while (line.cartNum !== accepted) {
        const number = line.cartNum
        await changeCartNum({ id: line.id, number })
        accepted = number
      }
      return true
    } catch (error) {
      line.cartNum = accepted
      showError(error)
      if (!isMallRefusal(error)) onUnanswered()
      return false
    } finally {
      saves.delete(line.id)
    }
  }

  function change(line: CartLine, quantity: number) {
    const before = line.cartNum
    if (quantity === before) return
    line.cartNum = quantity
    changes++
    if (!saves.has(line.id)) saves.set(line.id, save(line, before))
  }

  /** Resolves once the server has answered every change under way: with whether it took them all. */
  const settled = async () => (await Promise.all(saves.values())).every(Boolean)

  /** Reads the cart again if a quantity was changed while it was being read. */
  async function readSettled<Answer>(read: () => Promise<Answer>): Promise<Answer> {
    const before = changes
    await settled()
    const answer = await read()
    return changes === before ? answer : readSettled(read)
  }

  return { change, settled, readSettled, isSaving: computed(() => saves.size > 0) }
}
