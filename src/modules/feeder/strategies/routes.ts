import { defineRoutes } from '@/runtime'

const list = () => import('./StrategyList.vue')

export default defineRoutes([
  {
    path: 'feeder/pages/brith-feed-tactics/tactics',
    title: '饲喂策略',
    page: () => import('./StrategyMenu.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/prenatal-strategy',
    title: '产前策略',
    page: list,
    props: { kind: 'prenatal' },
  },
  {
    path: 'feeder/pages/brith-feed-tactics/free-eat',
    title: '产后策略-自由采食',
    page: list,
    props: { kind: 'freeEating' },
  },
  {
    path: 'feeder/pages/brith-feed-tactics/age-eat',
    title: '产后策略-日龄采食',
    page: list,
    props: { kind: 'byAge' },
  },
  {
    path: 'feeder/pages/brith-feed-tactics/prenatal-strategy-add',
    title: '产前策略-新增',
    page: () => import('./PrenatalEditor.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/free-eat-detail',
    fromOutside: false,
    title: '后策略-自由采食-详情',
    page: () => import('./FreeEatingEditor.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/free-eat-config',
    fromOutside: false,
    title: '产后策略-自由采食-下料配置',
    page: () => import('./DropSettings.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/age-eat-add',
    fromOutside: false,
    title: '产后策略-日龄采食-新增',
    page: () => import('./AgeEditor.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/postpartum-strategy',
    title: '产后策略',
    page: () => import('./SampleStrategies.vue'),
  },
])
