// The farm's diary.
import type { Memorandum } from '@/network/http/farm-api/production/finance.types'
import { daysAgo } from '../../core/helpers'
import { defineFarmState } from '../farm-state'

/**
 * Each pair is an age in days and a text, so the dates move along with today.
 */
const SEEDS = [
  [1, '分娩一舍3号风机有异响，已联系厂家，明天上午来人检修。'],
  [1, '县畜牧站来场抽血采样20份。'],
  [
    4,
    '夜间降温，保育舍保温灯全部开启，值班人员每两小时巡查一次，注意观察仔猪是否扎堆，发现腹泻及时隔离并上报。',
  ],
  [9, '与饲料厂核对上月账单，下月起每周二送料。'],
] as const

/**
 * A farm without houses begins with an empty diary.
 */
export const notes = defineFarmState((herd): Memorandum[] =>
  (herd.houses.length ? SEEDS : []).map(([ago, content]) => ({
    id: herd.nextId(),
    recordDate: daysAgo(ago),
    content,
    fileList: [],
  })),
)
