import type { Mating } from '@/network/http/farm-api/production/breeding-events.types'
import type { Card } from '@/page-kit'
import { remarkLine } from '@/record-kit'
import { serviceLines } from './services'

export const matingCard = (row: Mating): Card => ({
  title: ['母猪耳号', row.earNumber],
  lines: [
    ['配种时间', row.matingDate],
    ['配种人', row.operatorName],
    ['所在栋舍', row.pigHouse],
    ['栏位', row.pigColumnsCode],
    ...serviceLines(row),
    ['仔猪品种', row.piggyType],
    ['转入栏位', row.inColCode],
    ['转入栋舍', row.inHouse],
    remarkLine(row.remark),
  ],
})
