import { computed, shallowReactive } from 'vue'
import type { Id } from '@/common/values'
import { inBackground } from '@/network/http/in-background'
import { changeCartNum, type CartLine } from '@/network/http/mall-api/cart'
import { isMallRefusal } from '@/network/http/mall-client'
import { showError } from '@/runtime'

/**
 * Shows a new quantity at once and brings the server up to it, one request at a time for each line.
 * `onUnanswered` is called when it is unknown whether the server took one.
 */
export function useQuantities(onUnanswered: () => unknown) {
  /** What the user has set since the cart was last read. */
  const wanted = shallowReactive(new Map<Id, number>())
  const saves = shallowReactive(new Map<Id, Promise<boolean>>())
  let changes = 0

  async function save(id: Id, accepted: number): Promise<boolean> {
    try {
      for (
        let number = wanted.get(id);
        number !== undefined && number !== accepted;
        number = wanted.get(id)
      ) {
        await inBackground(() => changeCartNum({ id, number }))
        accepted = number
      }
      return true
    } catch (error) {
      wanted.set(id, accepted)
      showError(error)
      if (!isMallRefusal(error)) onUnanswered()
      return false
    } finally {
      saves.delete(id)
    }
  }

  function change({ id, cartNum }: CartLine, quantity: number) {
    if (quantity === cartNum) return
    wanted.set(id, quantity)
    changes++
    if (!saves.has(id)) saves.set(id, save(id, cartNum))
  }

  const asSet = (line: CartLine): CartLine => ({ ...line, cartNum: wanted.get(line.id) ?? line.cartNum })

  /** Resolves once the server has answered every change under way: with whether it took them all. */
  const settled = async () => (await Promise.all(saves.values())).every(Boolean)

  /** Reads the cart again if a quantity was changed while it was being read. */
  async function readSettled<Answer>(read: () => Promise<Answer>): Promise<Answer> {
    const before = changes
    await settled()
    const answer = await read()
    return changes === before ? answer : readSettled(read)
  }

  return {
    change,
    asSet,
    forget: () => wanted.clear(),
    settled,
    readSettled,
    isSaving: computed(() => saves.size > 0),
  }
}
