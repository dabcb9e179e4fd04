/*
 * Turns a silo's record into the figures shown on its detail page. Whether a device is bound and
 * whether it is offline decide between a value and a dash, and the heating entry is added only
 * when `hotModule` is 1.
 */
import IconState from '~icons/mdi/access-point'
import IconHeating from '~icons/mdi/radiator'
import IconCold from '~icons/mdi/radiator-off'
import IconTemperature from '~icons/mdi/thermometer'
import IconHumidity from '~icons/mdi/water-percent'
import { OFFLINE, signalIcon, withUnit, type Vital } from '@/device-kit'
import type { Silo } from '@/network/http/farm-api/silo/silos.types'
import type { Figure } from '@/network/http/farm-api/devices.types'

export function vitalsOf(silo: Silo): Vital[] {
  const { deviceNo, network } = silo
  const offline = network === OFFLINE
  // Without a device number the figure is replaced by null, whatever the record still holds.
  const reading = (figure?: Figure, unit = '') => withUnit(deviceNo ? figure : null, unit, '-')
  // `Working` reads as on even when the device is offline. Off is claimed only for a bound device
  // that is not offline; otherwise the text is `--`.
  const heats = silo.hotModuleStatus === 'Working'
  const heating = {
    name: '加热',
    icon: heats ? IconHeating : IconCold,
    text: heats ? '开启' : deviceNo && !offline ? '关闭' : '--',
  }
  return [
    { name: '温度', icon: IconTemperature, text: reading(silo.temperature, '℃') },
    { name: '湿度', icon: IconHumidity, text: reading(silo.humidity, '%rh') },
    {
      name: '信号',
      icon: signalIcon(silo),
      text: reading(network),
      color: offline ? 'var(--color-text-muted)' : 'var(--color-accent-text)',
    },
    { name: '设备状态', icon: IconState, text: deviceNo && offline ? '--' : reading(silo.deviceStatus) },
    ...(silo.hotModule === 1 ? [heating] : []),
  ]
}
