import { farmApi } from '@/network/http/farm-api'
import type { PostpartumStrategy } from '@/network/http/farm-api/feeder/strategies.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import type { PagePath } from '@/runtime'

export interface StrategyKind {
  title: string
  /** The platform's code for it. */
  type: number
  load(query: Paging & { type: number }): Promise<FarmResult<Page<PostpartumStrategy>>>
  pageSize: number
  /** Over the rows' texts. */
  caption: string
  textOf(row: PostpartumStrategy): string | undefined
  editor: PagePath
  editorQuery(row: PostpartumStrategy): object
  canAdd: boolean
  canDelete(row: PostpartumStrategy): boolean
  switchQuestion(text: string, on: boolean): string
  /** Switching one may change the others. */
  reloadsAfterSwitch?: boolean
  /** Its editor tells of a save by `refreshList`. The other lists reload whenever they show again. */
  waitsForEvent?: boolean
}

/** The platform's own ranges, which every farm keeps. */
const FIXED_PARITIES = ['1胎猪', '高胎猪']

const postpartum = {
  load: farmApi.getFeederTacticsQZPostpartumList,
  pageSize: 20,
  switchQuestion: (text: string, on: boolean) => `确定要${on ? '启用' : '禁用'} ${text} 吗？`,
}

export const STRATEGY_KINDS: Record<'prenatal' | 'freeEating' | 'byAge', StrategyKind> = {
  prenatal: {
    title: '产前饲喂策略',
    type: 2,
    load: farmApi.getFeederTacticsPrenatalList,
    pageSize: 10,
    caption: '名称',
    textOf: ({ name }) => name,
    editor: '/feeder/pages/brith-feed-tactics/prenatal-strategy-add',
    editorQuery: (data) => ({ data }),
    canAdd: true,
    canDelete: () => true,
    switchQuestion: (text, on) => `确定要${on ? '启动' : '禁用'} ${text}吗？`,
    reloadsAfterSwitch: true,
  },
  freeEating: {
    ...postpartum,
    title: '自由采食',
    type: 4,
    caption: '名称',
    textOf: ({ name }) => name,
    editor: '/feeder/pages/brith-feed-tactics/free-eat-detail',
    editorQuery: ({ id, name, enable }) => ({ id, name, enable }),
    canAdd: false,
    canDelete: () => false,
    waitsForEvent: true,
  },
  byAge: {
    ...postpartum,
    title: '日龄采食',
    type: 5,
    caption: '胎次',
    textOf: ({ parityDetail }) => parityDetail,
    editor: '/feeder/pages/brith-feed-tactics/age-eat-add',
    editorQuery: ({ id, startParity, endParity, parityType, enable }) => ({
      id,
      startParity,
      endParity,
      parityType,
      enable,
    }),
    canAdd: true,
    canDelete: ({ parityDetail = '' }) => !FIXED_PARITIES.includes(parityDetail),
  },
}
