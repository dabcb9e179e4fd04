import { farmApi } from '@/network/http/farm-api'
import { inBackground } from '@/network/http/in-background'
import { storage } from '@/runtime'
import { useUserStore } from '@/store/user'
import type { TourStep } from './tour-step'

export const ADD_MODULE_STEP: TourStep = {
  id: 'tour-step-m-1-1',
  text: '您可根据业务场景，业务需求添加功能模块',
  tappable: true,
  buttons: ['next'],
}

export const MODULE_LIST_STEPS: TourStep[] = [
  {
    id: 'tour-step-m-1-2',
    text: [
      '1、智慧猪场包含“集采商城”和“生产管理”模块。',
      '“集采商城”引入行业优秀供应链为猪场朋友提供集采方案。',
      '“生产管理”用于养殖场数智化管理。',
    ].join('\n'),
    tappable: true,
    buttons: ['next'],
  },
  {
    id: 'tour-step-m-1-3',
    text: [
      '2、IOT智能设备包含“料塔”、“筒仓”,“饲喂器”等模块。',
      '“料塔”用于场内料塔日常用料、加料数据的监控和管理。',
      '“筒仓”用于饲料厂筒仓用料、加料数据监控和管理。',
      '“饲喂器”用于对不同阶段猪只精准饲喂，分析猪只喂料。',
    ].join('\n'),
    side: 'bottom',
    pinned: 30,
    tappable: true,
    buttons: ['next'],
  },
  {
    id: 'tour-step-m-1-4',
    text: '3、模块选择完成后，点击 “确认” 保存，返回至首页',
    side: 'top',
    pinned: 60,
    tappable: true,
    buttons: [],
  },
]

/** The ids of the module list's groups that the tour points at, by the group's name. */
export const GROUP_ANCHORS: Record<string, string> = {
  智慧猪场: 'tour-step-m-1-2',
  IOT智能设备: 'tour-step-m-1-3',
}

/** Shows an administrator, once, how to choose modules. Launch and sign-out remove its two storage keys. */
export const moduleTour = {
  isRunning: () => !!storage.get('tourStatus'),

  /** Resolves whether the tour starts now: it is offered once in a run of the app. */
  async startIfDue(): Promise<boolean> {
    if (!useUserStore().isCompanyAdmin) {
      storage.remove('isNewUser')
      storage.remove('tourStatus')
      return false
    }
    if (storage.get('isNewUser')) return false
    const { isOk, data } = await farmApi.getUserTour()
    if (!isOk || !data) return false
    const due = data.isNewUserAppMod ?? true
    storage.set('isNewUser', due)
    if (due) storage.set('tourStatus', true)
    return due
  },

  /** After a failed save the platform offers the tour again in the next run. */
  finish() {
    storage.set('isNewUser', 'no')
    storage.set('tourStatus', false)
    void inBackground(() => farmApi.addUserTour({ isNewUserAppMod: false }))
  },
}
