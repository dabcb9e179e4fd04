import { computed } from 'vue'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { HomeModuleRecord } from '@/network/http/farm-api/shell/menus'
import { submitOrNotice, useRemote } from '@/page-kit'
import { navigateTo, openPopup, showConfirm, showNotice, switchTab } from '@/runtime'
import { useUserStore } from '@/store/user'
import { FEEDER, MALL, moduleById, type HomeModule } from '../modules/home-modules'
import FeederTypePopup from './FeederTypePopup.vue'

export interface GridCell {
  record: HomeModuleRecord
  module: HomeModule
  granted: boolean
}

/** The subscribed modules that this version of the app knows, and what a tap or a long press does. */
export function useHomeGrid() {
  const user = useUserStore()
  const source = useRemote(() => farmApi.getMySubMenu())

  const cells = computed(() =>
    (source.data ?? []).flatMap((record): GridCell[] => {
      const module = moduleById(record.id)
      return module && record.subIf ? [{ record, module, granted: record.proPermission === 1 }] : []
    }),
  )

  async function open({ module, granted }: GridCell) {
    if (!granted) return showNotice('提示', '暂无使用权限，请联系管理员')
    if (module.id === MALL) return switchTab(module.target)
    const target = module.id === FEEDER && user.isQZ ? await openPopup(FeederTypePopup) : module.target
    if (target) await navigateTo(target)
  }

  async function remove({ module, record }: GridCell) {
    if (module.id === MALL) return
    if (cells.value.length === 1) return showNotice('提示', '最少配置一个模块')
    if (!(await showConfirm('提示', '确定要删除吗?', { about: record.menuTypeName }))) return
    const kept: Id[] = cells.value.flatMap(({ record: { id } }) => (id === record.id ? [] : id))
    if (await submitOrNotice(() => farmApi.changeSubMenu(kept)))
      source.data = source.data?.filter(({ id }) => id !== record.id)
  }

  return { source, cells, open, remove }
}
