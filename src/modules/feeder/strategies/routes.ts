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
    title: '产前饲喂策略',
    page: list,
    props: { kind: 'prenatal' },
  },
  {
    path: 'feeder/pages/brith-feed-tactics/free-eat',
    title: '自由采食',
    page: list,
    props: { kind: 'freeEating' },
  },
  {
    path: 'feeder/pages/brith-feed-tactics/age-eat',
    title: '日龄采食',
    page: list,
    props: { kind: 'byAge' },
  },
  {
    path: 'feeder/pages/brith-feed-tactics/prenatal-strategy-add',
    title: '新增',
    page: () => import('./PrenatalEditor.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/free-eat-detail',
    title: '修改',
    page: () => import('./FreeEatingEditor.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/free-eat-config',
    title: '下料配置',
    page: () => import('./DropSettings.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/age-eat-add',
    title: '新增',
    page: () => import('./AgeEditor.vue'),
  },
  {
    path: 'feeder/pages/brith-feed-tactics/postpartum-strategy',
    title: '产前饲喂策略',
    page: () => import('./SampleStrategies.vue'),
  },
])
