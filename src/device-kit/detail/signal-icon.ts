import IconCellular from '~icons/mdi/signal'
import IconWifi from '~icons/mdi/wifi'
import type { DeviceRecord } from '@/network/http/farm-api/devices.types'

const CELLULAR = 1

export const signalIcon = ({ netMode }: DeviceRecord) => (netMode === CELLULAR ? IconCellular : IconWifi)
