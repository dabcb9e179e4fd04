/*
 * Fits the shared detail page to silos: how a record is loaded, how a pushed message is laid over
 * it, and which functions lead on to other pages.
 */
import IconReport from '~icons/mdi/chart-box-outline'
import IconInfo from '~icons/mdi/cog-outline'
import IconDensity from '~icons/mdi/grain'
import IconMeasure from '~icons/mdi/radar'
import type { DetailFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Silo } from '@/network/http/farm-api/silo/silos.types'
import { navigateTo } from '@/runtime'
import { openCalibration, openMeasurement, siloFamily } from '../family'

export const siloDetail: DetailFamily<Silo> = {
  ...siloFamily,
  load: (towerId) => farmApi.getGranaryDetail({ towerId }),
  // Only what must show at once: the reload that follows brings the rest, and how a calibration ended.
  merge(silo, { tab, network, lowFeedWarning }) {
    // Only the start of a calibration is taken from the message; other tabs wait for the reload.
    if (tab === 'CalibrationIn') silo.tab = tab
    // Online is shown as a strong signal, `强`; any other value that is not empty is copied as it
    // stands.
    if (network) silo.network = network === '在线' ? '强' : network
    // A message can raise this warning but not clear it.
    if (lowFeedWarning) silo.lowFeedWarning = true
  },
  reloadGap: 1000,
  hint: { from: 1400, until: 4000 },
  openCalibration,
  functions: [
    { name: '库存测量', icon: IconMeasure, open: openMeasurement },
    {
      name: '测量明细',
      icon: IconReport,
      open: ({ id }) => navigateTo('/feed-silo/pages/check-report/check-report', { id }),
    },
    {
      name: '基础信息',
      icon: IconInfo,
      open: ({ id }) => navigateTo('/feed-silo/pages/basic-info/basic-info', { id }),
    },
    {
      name: '原料容重',
      icon: IconDensity,
      code: 'feed_density',
      open: () => navigateTo('/feed-silo/pages/unit-weight/list'),
    },
  ],
}
