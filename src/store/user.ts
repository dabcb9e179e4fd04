import { defineStore } from 'pinia'
import type { PermissionCode } from './permission-codes'
import { isRecord, sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { LoginRecord } from '@/network/http/farm-api/shell/account'
import { failure, type FarmResult } from '@/network/http/farm-result'
import { mqttConnectSoon, mqttRelease } from '@/network/mqtt/client'
import { showToast, storage } from '@/runtime'

/** This company holds every permission code, listed or not. */
const OPERATING_COMPANY_ID = 100002

/** The stored login record is the source of truth at launch; the store is a copy of it. */
export const userInfoStorage = {
  getUserInfo(): Partial<LoginRecord> {
    const record = storage.get('kUserInfo')
    return isRecord(record) ? record : {}
  },
  saveUserInfo: (record: Partial<LoginRecord>) => storage.set('kUserInfo', record),
  removeUserInfo: () => storage.remove('kUserInfo'),
}

function storedPermissions(): string[] {
  const codes = storage.get('userAppPermission')
  return Array.isArray(codes) ? codes : []
}

const signedOutRecord = (): LoginRecord => ({
  token: '',
  resourceType: '',
  companyId: '',
  companyName: '示例公司名称',
  rootCompanyId: '',
  user: { id: '' },
  needImprovePwd: undefined,
  defaultFarmId: '',
  defaultFarmName: '',
  defaultPigFarmType: '',
  defaultPigTypeName: '',
  roleTypeEnum: undefined,
})

/** Counted so that a login record which arrives after a sign-out does not sign the user in again. */
let signOuts = 0

export const useUserStore = defineStore('user', {
  state: () => ({
    ...signedOutRecord(),
    /** The current farm's part in feed orders: `PIG_FARM`, `FEED_FACTORY` or `CARRIER`. */
    logisticsFacilityType: '',
    logisticsUserType: '',
    userAppPermission: storedPermissions(),
  }),

  getters: {
    isLogin: (state) => !!state.token,
    /** The customer firm's accounts see a variant of several pages. */
    isQZ: (state) => state.resourceType === 'QZ',
    isCompanyAdmin: (state) => state.user.userRoleType === 'COMPANY_ADMIN',
    hasPermission: (state) => (code: PermissionCode) =>
      sameId(state.companyId, OPERATING_COMPANY_ID) || state.userAppPermission.includes(code),
  },

  actions: {
    /** Loads the stored login record. */
    init() {
      const { user, ...record } = userInfoStorage.getUserInfo()
      this.$patch({ ...record, user: isRecord(user) ? user : {} })
      if (record.token) mqttConnectSoon()
    },

    /** Signs in to the farm platform with the stored sign-on session, and toasts a failure. */
    async login(): Promise<FarmResult<LoginRecord>> {
      const signOutsBefore = signOuts
      const result = requireRecord(await farmApi.doLogin())
      if (signOuts !== signOutsBefore) return failure()
      const record = result.data
      if (result.isOk && record)
        this.keep({ ...record, user: { ...record.user, needImprovePwd: record.needImprovePwd } })
      else showToast(result.msg)
      return result
    },

    async doChangePigFarm(farm: { farmId: Id; farmName: string }): Promise<FarmResult<LoginRecord>> {
      const signOutsBefore = signOuts
      const result = requireRecord(await farmApi.doChangePigFarm({ ...farm, userId: this.user.id }))
      if (signOuts !== signOutsBefore) return failure()
      if (result.isOk && result.data) this.keep(result.data)
      return result
    },

    /** Stores a new or changed login record, and loads it. */
    keep(record: Partial<LoginRecord>) {
      userInfoStorage.saveUserInfo(record)
      this.init()
    },

    /** A failed refresh keeps the codes there are. */
    async getUserAppPermission() {
      if (!this.token) return
      const userId = this.user.id
      const { isOk, data } = await farmApi.getUserAppPermission()
      if (!isOk || !Array.isArray(data) || this.user.id !== userId) return
      storage.set('userAppPermission', data)
      if (String(data) !== String(this.userAppPermission)) this.userAppPermission = data
    },

    /** Ends the farm session on this phone. */
    clear() {
      signOuts++
      mqttRelease()
      userInfoStorage.removeUserInfo()
      for (const key of ['sessionId', 'isImproveUserInfo', 'userAppPermission', 'isNewUser', 'tourStatus'])
        storage.remove(key)
      this.$reset()
    },
  },
})

/** A success without a token would sign the user out on the next start. */
function requireRecord(result: FarmResult<LoginRecord>): FarmResult<LoginRecord> {
  return result.isOk && !result.data?.token ? failure() : result
}
