import { h, type Component } from 'vue'
import IconOrders from '~icons/mdi/clipboard-text'
import IconPig from '~icons/mdi/pig'
import IconMall from '~icons/mdi/shopping'
import IconSilo from '~icons/mdi/silo'
import IconPartnerSilo from '~icons/mdi/silo-outline'
import IconTools from '~icons/mdi/toolbox'
import { PALETTE } from '@/common/palette'
import { sameId, type Id } from '@/common/values'
import type { ModuleFigure } from '@/network/http/farm-api/shell/menus'
import type { PagePath } from '@/runtime'

/** An icon of our own, on the same 24-unit grid as the others. */
const glyph = (d: string) => () =>
  h('svg', { class: 'icon', viewBox: '0 0 24 24', width: '1.2em', height: '1.2em', 'aria-hidden': true }, [
    h('path', { d, fill: 'currentColor', 'fill-rule': 'evenodd' }),
  ])

const TOWER_BODY = 'M5 7.5h14V22h-2v-6.2L13.3 20h-2.6L7 15.8V22H5zM8 10v1.5h8V10z'
const IconTower = glyph(`M10 2h4l5 4.3H5z${TOWER_BODY}`)
const IconLiddedTower = glyph(`M5 4.6 17.6 1.2l.5 1.9L6.2 6.3H5z${TOWER_BODY}`)
const IconFeeder = glyph(
  'M6 2h12v5l-4.5 4v2h-3v-2L6 7zM9 4.5V6h6V4.5zM11 14h2v2h-2zM2 15h2l1.5 2h13l1.5-2h2l-2.5 7h-15z',
)

export interface HomeModule {
  id: number
  /** The name by which the order page is told the module's picture. */
  key?: string
  icon: Component
  color: string
  target: PagePath
  /** The labels of the figures that the module's cell shows. */
  figures?: Partial<Record<ModuleFigure, string>>
}

export const MALL = 1
export const FEEDER = 22
export const PRODUCTION = 33
export const FEED_ORDERS = 116

const DEVICE_FIGURES = { machineTotal: '设备台数', onLineTotal: '在线台数' }

// prettier-ignore
const homeModules: HomeModule[] = [
  { id: 11, key: 'Tower', icon: IconTower, color: PALETTE.orange, target: '/tower/pages/tower/tower', figures: DEVICE_FIGURES },
  { id: MALL, icon: IconMall, color: PALETTE.red, target: '/mall/pages/index/index' },
  { id: PRODUCTION, key: 'Production', icon: IconPig, color: PALETTE.pink, target: '/production/pages/productionpage', figures: { pigTotal: '存栏头数' } },
  { id: 112, key: 'Granary', icon: IconSilo, color: PALETTE.blue, target: '/feed-silo/pages/feed-silo/feed-silo', figures: DEVICE_FIGURES },
  { id: 118, key: 'VelMarGranary', icon: IconPartnerSilo, color: PALETTE.violet, target: '/feed-newSilo/pages/feed-newSilo/index', figures: { velMarGranaryTotal: '设备台数' } },
  { id: 114, key: 'TowerPro', icon: IconLiddedTower, color: PALETTE.amber, target: '/feed-tower-pro/pages/feed-tower/feed-tower', figures: DEVICE_FIGURES },
  { id: FEEDER, key: 'Feeder', icon: IconFeeder, color: PALETTE.green, target: '/feeder/pages/home/feeder-brith-page', figures: { feederTotal: '设备台数' } },
  { id: FEED_ORDERS, key: 'BillOfMaterial', icon: IconOrders, color: PALETTE.cyan, target: '/feed-form/pages/home' },
  { id: 101, icon: IconTools, color: PALETTE.slate, target: '/tools/pages/home' },
]

export const moduleById = (id: Id) => homeModules.find((module) => sameId(module.id, id))
export const moduleByKey = (key?: string | null) => homeModules.find((module) => sameId(module.key, key))
