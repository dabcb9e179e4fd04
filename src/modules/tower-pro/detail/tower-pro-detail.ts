import IconLid from '~icons/mdi/archive-arrow-up-outline'
import IconReport from '~icons/mdi/chart-box-outline'
import IconInfo from '~icons/mdi/cog-outline'
import IconDensity from '~icons/mdi/grain'
import IconMeasure from '~icons/mdi/radar'
import { isUnderWay, type DetailFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { TowerPro } from '@/network/http/farm-api/tower-pro/towers.types'
import { navigateTo, readToOpen } from '@/runtime'
import { openCalibration, openLid, openMeasurement, readTime, RunMode, towerProFamily } from '../family'
import { Lid, lidStateOf } from '../lids/lid-state'

const LID_MODES: unknown[] = [RunMode.beforeOpening, RunMode.afterOpening, RunMode.afterClosing]

/** A function that leads to different pages, by the mode of the run that is under way, if one is. */
const byRun = (open: (tower: TowerPro, mode?: string | null) => unknown) => async (tower: TowerPro) => {
  const result = await readToOpen(farmApi.getTowerProMeasureInfo({ towerId: tower.id }))
  if (!result) return
  const { data } = result
  return open(tower, data && isUnderWay(data) ? data.startupMode : undefined)
}

const openOwnLid = (tower: TowerPro, mode?: 'AddAfter') =>
  openLid(tower, lidStateOf(tower.coverStatus) ?? Lid.closing, mode)

export const hasLidMotor = ({ cover }: TowerPro) => !!Number(cover)

export const towerProDetail: DetailFamily<TowerPro> = {
  ...towerProFamily,
  async load(towerId) {
    const { data, ...result } = await farmApi.getTowerProDetail({ towerId })
    return { ...result, data: data && { ...data, refreshTime: readTime(data.refreshTime) } }
  },
  merge(tower, { tab }) {
    if (tab) tower.tab = tab
  },
  hint: { from: 2000, until: 5000 },
  openCalibration,
  functions: [
    {
      name: '余料测量',
      icon: IconMeasure,
      open: byRun((tower, mode) => (LID_MODES.includes(mode) ? openOwnLid(tower) : openMeasurement(tower))),
    },
    {
      name: '报表查询',
      icon: IconReport,
      open: ({ id }) => navigateTo('/feed-tower-pro/pages/check-report/check-report', { id }),
    },
    {
      name: '基础信息',
      icon: IconInfo,
      open: ({ id }) => navigateTo('/feed-tower-pro/pages/basic-info/basic-info', { id }),
    },
    {
      name: '饲料密度',
      icon: IconDensity,
      code: 'feed_density',
      open: () => navigateTo('/tower/pages/feed-manager/feed-manager', { type: 'towerPro' }),
    },
    {
      name: '开关盖',
      icon: IconLid,
      shown: hasLidMotor,
      open: byRun((tower, mode) => {
        if (mode === RunMode.manual) return openMeasurement(tower, 'Manual')
        if (mode === RunMode.automatic) return openMeasurement(tower, 'Auto')
        return openOwnLid(tower, mode === RunMode.afterClosing ? 'AddAfter' : undefined)
      }),
    },
  ],
}
