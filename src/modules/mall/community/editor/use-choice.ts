/*
 * Toggles items in and out of the caller's ref, matching them by id and not by object, so another
 * copy of an item counts as the same one.
 */
import { computed, type Ref } from 'vue'
import { sameId, type Id } from '@/common/values'

const LIMIT = 5

/** Chooses up to five items into `chosen`, in the order of the taps. */
export function useChoice<Item>(chosen: Ref<Item[]>, idOf: (item: Item) => Id) {
  const isFull = computed(() => chosen.value.length >= LIMIT)
  const confirmText = computed(() => `确定(${chosen.value.length}/${LIMIT})`)
  const has = (id: Id) => chosen.value.some((item) => sameId(idOf(item), id))

  // Once five are chosen a new item is ignored, but a chosen one can still be taken out.
  function toggle(item: Item) {
    const id = idOf(item)
    if (has(id)) chosen.value = chosen.value.filter((other) => !sameId(idOf(other), id))
    else if (!isFull.value) chosen.value = [...chosen.value, item]
  }

  return { isFull, confirmText, has, toggle }
}
