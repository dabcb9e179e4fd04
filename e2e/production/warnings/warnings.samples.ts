import { FARM } from '../../../sandbox/accounts/directory'
import type { World } from '../../../sandbox/core/world'
import { cullingRules, flaggedPigs } from '../../../sandbox/production/settings/culling-rules'
import { herdOf } from '../../../sandbox/production/herd/index'
import { dueRows, immunisation } from '../../../sandbox/production/settings/immunisation-rules'
import { suppliesRules } from '../../../sandbox/production/settings/supplies-rules'
import { defineSamples } from '../../crawl/samples'

const farm = (world: World) => ({ world, farmId: FARM.breeding })
const cullingRule = (world: World) => cullingRules(farm(world))[0]!
const programme = (world: World) => immunisation(farm(world)).rules[0]!

export default defineSamples({
  'production/pages/datas/warning': { query: { title: '免疫预警' } },
  'production/pages/datas/breeding_culling/index': { query: (world) => ({ id: cullingRule(world).id }) },
  'production/pages/datas/breeding_culling/add': {
    query: (world) => ({
      id: cullingRule(world).id,
      title: '批量淘汰',
      selectedArr: flaggedPigs(herdOf(farm(world)), cullingRule(world)).slice(0, 3),
    }),
  },
  'production/pages/datas/immune_program_configuration/index': {
    query: (world) => ({ id: programme(world).id }),
  },
  'production/pages/datas/immune_program_configuration/add': {
    query: (world) => ({ title: '批量免疫', id: programme(world).id }),
    messages: (world) => ({
      selectedArr: { data: dueRows(herdOf(farm(world)), programme(world), []).slice(0, 3) },
    }),
  },
  'production/pages/datas/goodsWarning/goodsWarningList': {
    query: (world) => ({ id: suppliesRules(farm(world))[1]?.id, conditionIndex: 1 }),
  },
})
