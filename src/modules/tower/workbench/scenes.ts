import { decimal } from '@/common/money'
import type { Workbench } from '@/device-kit/workbench/workbench'
import { farmApi } from '@/network/http/farm-api'
import type { Query } from '@/runtime'
import { PERIOD_SEARCH } from './searches'

/** The towers' workbench pages also serve tower pro: the texts stay, the endpoints change. */
export interface Scene extends Workbench {
  scene: number
  growth: { calculate: typeof farmApi.doGrowthAbility; history: typeof farmApi.getGrowthAbilityHistory }
}

const TOWER_PRO_SCENE = 10
const TIME_POINT_FORM = '/tower/pages/timed-measurement/add'

const tower: Scene = {
  scene: 0,
  noun: '料塔',
  devices: farmApi.getTowerList,
  overview: {
    load: farmApi.getTowerOverview,
    usage: ({ expend }) => ['耗料', decimal(expend).toFixed(2)],
    sameFarmText: '已在当前猪场！',
    switchedText: '操作成功',
    backAfterSwitch: 2,
  },
  faults: {
    load: (query) => farmApi.getFaultWarningList({ ...query, deviceType: 'TOWER' }),
    pageSize: 20,
    search: {
      fields: [
        PERIOD_SEARCH,
        { kind: 'text', key: 'name', label: '料塔', placeholder: '请输入料塔名称', omitEmpty: true },
      ],
      initial: { name: '', startTime: '', endTime: '' },
      opensWith: 'nothing',
      cancel: 'reset',
      cancelText: '重置',
    },
  },
  exceptions: {
    load: farmApi.getTowerException,
    startFirstText: '请选择开始日期！',
    reversedText: '结束日期不能小于开始日期！',
  },
  afterSales: {
    send: farmApi.doSaleAfterApplication,
    controlBoxHint: '设备需要重新绑定，但不需要重新校准',
    sentText: '申请成功！',
  },
  timePoints: {
    form: { url: TIME_POINT_FORM, query: { scene: 0 } },
    list: farmApi.getDeviceTimers,
    one: farmApi.getDeviceTimersTowerDetail,
    linked: farmApi.getDeviceTimersTowerDetailList,
    choices: farmApi.getDeviceTimersTowerList,
    create: farmApi.doAddDeviceTimer,
    update: farmApi.doDeviceTimersEdit,
    toggle: farmApi.doDeviceTimersTowerChangeState,
    remove: farmApi.doDeleteDeviceTimer,
    doneText: () => '操作成功！',
  },
  growth: { calculate: farmApi.doGrowthAbility, history: farmApi.getGrowthAbilityHistory },
}

const towerPro: Scene = {
  scene: TOWER_PRO_SCENE,
  noun: tower.noun,
  devices: farmApi.getTowerProListNew,
  overview: { ...tower.overview, load: farmApi.getTowerProConfigView },
  faults: {
    ...tower.faults,
    load: (query) => farmApi.getFaultWarningList({ ...query, deviceType: 'TOWER_PRO' }),
  },
  exceptions: {
    ...tower.exceptions,
    load: farmApi.getTowerProConfigException,
  },
  afterSales: { ...tower.afterSales, send: farmApi.doTowerProSaleAfterAdd },
  timePoints: {
    ...tower.timePoints,
    form: { url: TIME_POINT_FORM, query: { scene: TOWER_PRO_SCENE } },
    list: farmApi.getDeviceTimersTowerPro,
    one: farmApi.getDeviceTimersTowerProDetail,
    linked: farmApi.getDeviceTimersTowerProDetailList,
    choices: farmApi.getDeviceTimersTowerProList,
    create: farmApi.postDeviceTimersTowerPro,
    update: farmApi.putDeviceTimersTowerPro,
    toggle: farmApi.doDeviceTimersTowerProChangeState,
  },
  growth: { calculate: farmApi.doTowerProGrowthAbility, history: farmApi.getTowerProGrowthAbilityRecord },
}

export const sceneOf = ({ scene }: Query) => (Number(scene) === TOWER_PRO_SCENE ? towerPro : tower)
