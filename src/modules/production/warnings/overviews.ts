import type { Component } from 'vue'
import IconCull from '~icons/mdi/alert-circle-outline'
import IconNeedle from '~icons/mdi/needle'
import IconGoods from '~icons/mdi/package-variant-closed'
import type { CodeTable } from '@/common/code-tables'
import { farmApi } from '@/network/http/farm-api'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { rowsOf } from '@/page-kit'
import type { PagePath } from '@/runtime'
import { sentenceOf } from '../settings/rules/culling-rule'

/** A rule with the number of pigs, groups or goods that it catches now. */
interface RuleCount {
  wording: string
  count: number
  /** For the page that lists them. */
  query: object
}

export interface Overview {
  icon: Component
  listUrl: PagePath
  load(paging: Paging): Promise<FarmResult<Page<RuleCount>>>
}

async function asRuleCounts<Rule>(
  call: Promise<FarmResult<Page<Rule>>>,
  describe: (rule: Rule) => RuleCount,
) {
  const result = await call
  return { ...result, data: { total: result.data?.total, rows: rowsOf(result.data).map(describe) } }
}

/** The two that share a page, by the title that it is opened with. */
export const OVERVIEWS: CodeTable<Overview> = {
  免疫预警: {
    icon: IconNeedle,
    listUrl: '/production/pages/datas/immune_program_configuration/index',
    load: (paging) =>
      asRuleCounts(
        farmApi.getImmuneProgramConfiguration({ ...paging, status: 1 }),
        ({ id, programName, totalNumber }) => ({
          wording: programName,
          count: totalNumber,
          query: { id },
        }),
      ),
  },
  种猪淘汰预警: {
    icon: IconCull,
    listUrl: '/production/pages/datas/breeding_culling/index',
    load: (paging) =>
      asRuleCounts(farmApi.getPigEliminationWarning({ ...paging, status: 1 }), (rule) => ({
        wording: sentenceOf(rule),
        count: rule.number,
        query: { id: rule.id },
      })),
  },
}

export const SUPPLIES_OVERVIEW: Overview = {
  icon: IconGoods,
  listUrl: '/production/pages/datas/goodsWarning/goodsWarningList',
  load: (paging) =>
    asRuleCounts(farmApi.goodsWarningProgramList(paging), ({ id, name, conditionIndex, totalNumber }) => ({
      wording: name,
      count: totalNumber,
      query: { id, conditionIndex },
    })),
}
