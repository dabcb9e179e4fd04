import { shallowRef } from 'vue'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { MaterialLine } from '@/network/http/farm-api/feeder/gestation.types'
import { useRemote, whenFresh } from '@/page-kit'
import { showToast } from '@/runtime'
import { pickOnSheet, readOrToast } from '../../kit'

/** A form's choice of one of a house's feed lines. `none` is toasted while no line is known. */
export function useLineChoice(houseId: () => Id, { title, none }: { title: string; none: string }) {
  const line = shallowRef<MaterialLine>()
  const lines = useRemote(() => readOrToast(farmApi.getHostMateriaList({ houseId: houseId() })), {
    immediate: false,
  })

  async function choose() {
    if (lines.status !== 'idle' && !(await whenFresh(lines))) return
    if (!lines.data?.length) return showToast(none)
    line.value = (await pickOnSheet(lines.data, line.value?.id, title)) ?? line.value
  }

  /** For another house. */
  function restart() {
    line.value = lines.data = undefined
    return lines.refresh()
  }

  return { line, choose, reload: lines.reload, restart }
}
