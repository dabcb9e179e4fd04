import { HouseType, optionsOf } from '@/common/code-tables'
import type { Field } from '@/record-kit'

export const NAME_FIELD = {
  kind: 'text',
  key: 'name',
  label: '栋舍名称：',
  maxlength: 10,
  required: '请输入栋舍名称',
} as const satisfies Field

export const TYPE_FIELD = {
  kind: 'select',
  key: 'type',
  label: '栋舍类型：',
  title: '栋舍类型',
  options: optionsOf(HouseType),
  required: '请选择栋舍类型',
} as const satisfies Field
