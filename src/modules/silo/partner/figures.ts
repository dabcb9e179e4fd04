import { decimal } from '@/common/money'
import { orDash } from '@/common/values'
import type { NewSiloRecord } from '@/network/http/farm-api/silo/silos.types'
import type { Figure } from '@/network/http/farm-api/devices.types'

/** With two decimals. The partner writes "none" as 0. */
export const twoDecimals = (figure: Figure | undefined, none: string) =>
  Number(figure) ? decimal(figure).toFixed(2) : none

export const percentText = ({ capacityPercent }: NewSiloRecord) =>
  twoDecimals(capacityPercent, '0.00') + (capacityPercent ? '%' : '')

/** A silo's figures mean nothing until a material is assigned to it. */
export const ofMaterial = (silo: NewSiloRecord, key: 'weight' | 'volume' | 'unitWeight') =>
  orDash(silo.productName ? silo[key] : null)

/** An empty silo is given no time. */
export const updatedAt = ({ capacityPercent, updateTimeStr }: NewSiloRecord) =>
  Number(capacityPercent) ? orDash(updateTimeStr) : undefined

export const stateColor = (state?: string | null) =>
  state === '运行'
    ? 'var(--color-teal)'
    : state === '异常'
      ? 'var(--color-danger)'
      : 'var(--color-text-muted)'
