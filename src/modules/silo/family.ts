/*
 * Gathers what the silo pages share: the settings that the list, detail, calibration and
 * measurement families spread into their own, and the functions that open further pages with the
 * query these receive.
 */
import type { Id } from '@/common/values'
import { permits, setUpOpener, statusTopic, type LiveFamily, type Run } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Silo } from '@/network/http/farm-api/silo/silos.types'
import { navigateTo } from '@/runtime'

export const siloFamily: LiveFamily = {
  noun: '筒仓',
  codePrefix: 'dr_granary_',
  cloudKey: 'granaryId',
  refreshTopic: 'granary/$deviceNo/REFRESH',
  // The frame's temperature is not shown.
  watchStatus: statusTopic('granary/$deviceNo/STATUS', ({ network, deviceStatus }) => ({
    network,
    deviceStatus,
  })),
  find: (towerId) => farmApi.getGranaryDetail({ towerId }),
}

/** A read's record does not tell of the network. */
export const adoptRun = ({ network }: Run, record: Run): Run => ({ ...record, network })

export const openNetworkSetUp = setUpOpener('/connect_device/pages/connect_net_newmode_page', 'feed_silo')

/**
 * The permission comes first: without `new_add` the set-up page is not opened.
 */
export const openBinding = ({ id }: { id: Id }) =>
  permits(siloFamily, 'new_add') && openNetworkSetUp('detail', id)

/**
 * The network state in the query is only as fresh as the silo handed in. The device number travels
 * as `towerDeviceNo` here, but as `deviceNo` to the measurement page.
 */
export const openCalibration = ({ id, deviceNo, network }: Silo) =>
  navigateTo('/feed-silo/pages/volume-check/volume-check', { towerId: id, network, towerDeviceNo: deviceNo })

export const openMeasurement = ({ id, deviceNo, network }: Silo, mode?: 'Manual') =>
  navigateTo('/feed-silo/pages/feed-residue-measure/feed-residue-measure', {
    towerId: id,
    mode,
    deviceNo,
    network,
  })
