/*
 * Fits the shared list page to silos: it loads pages and daily totals, merges pushed messages into
 * the shown silos, and maps a silo's state to a badge. The badge also decides where a tap leads:
 * to network set-up, calibration, measurement or the detail page. Calibration goes through a fresh
 * read first, while the others use the silo as listed.
 */
import dayjs from 'dayjs'
import IconCards from '~icons/mdi/card-text'
import IconAdd from '~icons/mdi/plus-box'
import { DATE, today } from '@/common/dates'
import { PALETTE } from '@/common/palette'
import { syncObject } from '@/common/sync-object'
import { fullRefreshItem, type ListFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Silo, SiloFeedTotals } from '@/network/http/farm-api/silo/silos.types'
import { joinFarmRequests } from '@/network/http/farm-result'
import { navigateTo, readToOpen, showToast } from '@/runtime'
import { openCalibration, openMeasurement, openNetworkSetUp, siloFamily } from '../family'

/** Yesterday's, then today's. */
export type DailyTotals = readonly (SiloFeedTotals | null | undefined)[]

const open = ({ id, name, deviceNo }: Silo) =>
  navigateTo('/feed-silo/pages/silo-detail/silo-detail', { id, name, deviceNo })

/** The calibration page never updates the network state that it is given, so that is read afresh. */
async function calibrate({ id }: Silo) {
  // No result at all ends the tap quietly; an answer that is not ok shows its message.
  const result = await readToOpen(farmApi.getGranaryDetail({ towerId: id }))
  if (result?.data) await openCalibration(result.data)
  else if (result && !result.isOk) showToast(result.msg)
}

export const siloList: ListFamily<Silo, DailyTotals> = {
  ...siloFamily,
  columns: 1,
  searchHint: '筒仓名称',
  loadPage: (paging, granaryName) => farmApi.getGranaryListNew({ ...paging, granaryName }),
  // Both requests start together. Their order is what `DailyTotals` promises, with yesterday at
  // index 0; on 1 March that is the last day of February.
  loadTotals: () =>
    joinFarmRequests([
      farmApi.getGranaryFeedTotal({ date: dayjs().subtract(1, 'day').format(DATE) }),
      farmApi.getGranaryFeedTotal({ date: today() }),
    ]),

  // Changes the listed silo in place, and may be called without a message just to drop the pushed
  // stock.
  merge(silo, message = {}) {
    // Unless the message brings a new one, the stock falls back to `residualWeight`.
    silo.weight = ''
    // An empty message must stop here, or the assignment of `refreshTime` below would wipe the
    // time.
    if (!Object.keys(message).length) return
    syncObject(silo, message)
    // Assigned outright, so a message without a time blanks the old one instead of leaving it
    // beside newer figures.
    silo.refreshTime = message.refreshTime
  },
  refresh(silos) {
    // Only silos with a device can be refreshed. Of three silos of which one is unbound, two are
    // sent; with none bound there is no request and the result is undefined.
    const bound = silos.filter(({ deviceNo }) => deviceNo)
    return bound.length ? farmApi.doRefreshGranaryData(bound.map(fullRefreshItem)) : undefined
  },

  badges: {
    UnBind: {
      text: '未绑定',
      color: PALETTE.grey,
      code: 'new_add',
      refusal: '您未分配新增设备权限',
      // The id ties the set-up to this silo; the menu's entry opens the same page without one.
      open: ({ id }) => openNetworkSetUp('list', id),
    },
    UnAssociation: { text: '未关联', color: PALETTE.yellow, open },
    UnCalibration: { text: '未校准', color: PALETTE.scarlet, open: calibrate },
    MeasureIn: { text: '测量中', color: PALETTE.teal, open: (silo) => openMeasurement(silo, 'Manual') },
    CalibrationIn: { text: '校准中', color: PALETTE.accent, open: calibrate },
    AddBefore: { text: '开盖前测量', color: PALETTE.teal, open },
    AddAfter: { text: '关盖后测量', color: PALETTE.teal, open },
  },
  otherBadge: { text: '', open },
  open,
  removal: {
    question: '确定要删除吗？',
    send: ({ id }) => farmApi.deleteGranary({ towerId: id }),
    // The platform's message is shown only for a failure; success has a fixed text.
    report: ({ isOk, msg }) => showToast(isOk ? '删除成功' : msg),
  },

  menu: [
    { name: '新增设备', icon: IconAdd, code: 'new_add', open: () => openNetworkSetUp('list') },
    {
      name: '信息卡',
      icon: IconCards,
      color: 'var(--color-info)',
      code: 'info_card',
      open: () => navigateTo('/feed-silo/pages/info-card/info-card'),
    },
  ],
  workbenchRoute: '/feed-silo/pages/workbench/workbench',
  sortType: 'feedSilo',
}
