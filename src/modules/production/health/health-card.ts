import { ImmuneObjectKind } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import type { Card } from '@/page-kit'
import { remarkLine } from '@/record-kit'
import type { Family, HealthRecord } from './families'

export const healthCard = ({ object, category, purpose, goods, mode }: Family, row: HealthRecord): Card => ({
  title: [object.label, row[object.text]],
  lines: [
    sameId(row[object.key], ImmuneObjectKind.Groups) && [
      '群号',
      row.pigGroupOrBreedingNumber,
      { wide: true },
    ],
    sameId(row[object.key], ImmuneObjectKind.BreedingPigs) && ['猪只耳号', row.pigEarNumber, { wide: true }],
    ['位置', row.location],
    [category.label, row[category.key]],
    [purpose.label, row[purpose.key]],
    [goods.listLabel, row[goods.text]],
    ['总用量', row.totalConsumption, { unit: row.doseUnit }],
    [mode.label, row[mode.key]],
    ['登记时间', row.registrationTime],
    ['操作人', row.operatorName],
    remarkLine(row.remark),
  ],
})
