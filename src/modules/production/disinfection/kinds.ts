import { lettersAndDigits, phoneDigits } from '@/common/number-mask'
import { sameId } from '@/common/values'
import type { DisinfectionParticulars } from '@/network/http/farm-api/production/health.types'

interface Particular {
  key: keyof DisinfectionParticulars
  label: string
  /** What the list calls it, when that differs. */
  listLabel?: string
  required?: string
  maxlength?: number
  inputmode?: 'numeric'
  mask?: (text: string) => string
}

const needed = (key: Particular['key'], label: string): Particular => ({
  key,
  label,
  required: `请输入${label}`,
})

const PHONE: Particular = {
  key: 'phoneNumber',
  label: '手机号',
  maxlength: 11,
  inputmode: 'numeric',
  mask: phoneDigits,
}
const IDENTITY: Particular = {
  key: 'idNumber',
  label: '身份证',
  listLabel: '身份证号',
  maxlength: 18,
  mask: lettersAndDigits,
}

/** What can be disinfected, and what is recorded of each. */
export const KINDS = [
  {
    value: 1,
    label: '车辆',
    particulars: [needed('carNumber', '车牌号'), needed('driverName', '司机名'), PHONE],
  },
  { value: 2, label: '人员', particulars: [needed('name', '姓名'), IDENTITY, PHONE] },
  { value: 3, label: '场地', particulars: [needed('locationName', '场地名')] },
  { value: 4, label: '物资', particulars: [needed('suppliesName', '物资名')] },
]

export const kindOf = (code: unknown) => KINDS.find(({ value }) => sameId(value, code))

export const particularsOf = (record: { disinfectionType?: unknown }) =>
  kindOf(record.disinfectionType)?.particulars ?? []
