import type { WorkbenchEntry } from '@/device-kit/workbench/tools'
import type { Workbench } from '@/device-kit/workbench/workbench'
import { farmApi } from '@/network/http/farm-api'

export const entries: WorkbenchEntry[] = [
  {
    tool: 'feedTypes',
    title: '原料容重',
    permission: 'dr_granary_feed_density',
    url: '/feed-silo/pages/unit-weight/list',
  },
  {
    tool: 'overview',
    title: '筒仓总览',
    permission: 'dr_granary_overview',
    url: '/feed-silo/pages/silo-overview/silo-overview',
  },
  {
    tool: 'faults',
    title: '故障预警',
    permission: 'dr_granary_device_exceptions',
    url: '/feed-silo/pages/error-alarm/error-alarm',
  },
  { tool: 'exceptions', title: '测量异常', url: '/feed-silo/pages/check-alarm/check-alarm' },
  { tool: 'afterSales', title: '售后申请', url: '/feed-silo/pages/after-sale/after-sale' },
  {
    tool: 'timePoints',
    title: '定时测量',
    permission: 'dr_granary_timing_measure',
    url: '/feed-silo/pages/timing-check/timing-check',
  },
]

const startFirstText = '请选择开始日期'

export const siloWorkbench: Workbench = {
  noun: '筒仓',
  devices: farmApi.getGranaryListNew,
  overview: {
    load: farmApi.getGranaryConfigView,
    usage: ({ expend }) => ['出库', expend],
    sameFarmText: '已在当前猪场',
    backAfterSwitch: 1,
  },
  faults: {
    load: farmApi.getDeviceErrorMsgPage,
    pageSize: 10,
    search: {
      fields: [
        { kind: 'dates', label: '日期', openEnded: { startFirstText }, omitEmpty: true, kept: true },
        {
          kind: 'text',
          key: 'name',
          label: '筒仓',
          placeholder: '请输入筒仓名称',
          maxlength: 20,
          omitEmpty: true,
          kept: true,
        },
      ],
      cancel: 'reset',
      cancelText: '重置',
    },
  },
  exceptions: { load: farmApi.getGranaryConfigException, startFirstText },
  afterSales: { send: farmApi.doGranarySaleAfterAdd, controlBoxHint: '需要重新绑定，但不需要重新校准' },
  timePoints: {
    form: { url: '/feed-silo/pages/timing-check/add' },
    list: farmApi.getDeviceTimersGranary,
    one: farmApi.getDeviceTimersDetail,
    linked: farmApi.getDeviceTimersGranaryDetailList,
    choices: farmApi.getDeviceTimersGranaryList,
    create: farmApi.postDeviceTimersGranary,
    update: farmApi.putDeviceTimersGranary,
    toggle: farmApi.doDeviceTimersGranaryChangeStatus,
    remove: farmApi.deleteDeviceTimers,
    doneText: (action) => `${action}成功`,
  },
}
