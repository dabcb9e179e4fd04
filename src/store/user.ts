import { defineStore } from 'pinia'
import type { PermissionCode } from './permission-codes'
import { isRecord, sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { LoginRecord } from '@/network/http/farm-api/shell/account'
import { readSignedIn } from '@/network/http/farm-client'
import { failure, type FarmResult, type RepeatableResult } from '@/network/http/farm-result'
import { mqttConnectSoon, mqttRelease } from '@/network/mqtt/client'
import { endSession } from '@/network/session'
import { restartApp, showToast, storage } from '@/runtime'
import { useOnboardingStore } from './onboarding'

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

let heldSessionId: string | undefined

/**
 * The sign-on service's session id, which travels with every request. It is read once, like the tokens: another tab
 * may store somebody else's.
 */
export const sessionId = {
  get: () => (heldSessionId ??= storage.get<string>('sessionId')),
  set(id: string) {
    heldSessionId = id
    storage.set('sessionId', id)
  },
  clear() {
    heldSessionId = undefined
    storage.remove('sessionId')
  },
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

/** What the current farm and the user are in feed orders. Empty until read, and again after a switch of farms. */
const unknownRole = () => ({
  /** `PIG_FARM`, `FEED_FACTORY` or `CARRIER`. */
  logisticsFacilityType: '',
  logisticsUserType: '',
})

export const useUserStore = defineStore('user', {
  state: () => ({
    ...signedOutRecord(),
    ...unknownRole(),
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
      const result = requireRecord(await farmApi.doLogin())
      const { isOk, msg, data } = result
      if (!isOk || !data) {
        showToast(msg)
        return result
      }
      const record = { ...data, user: { ...data.user, needImprovePwd: data.needImprovePwd } }
      const hasFarm = this.defaultFarmId && sameId(record.user.id, this.user.id)
      if (hasFarm && !sameId(record.defaultFarmId, this.defaultFarmId)) await this.returnToFarm(record)
      else this.keep(record)
      return result
    },

    /**
     * A renewed sign-in may find the account at another farm: a second phone has switched, or a switch here lost its
     * answer. What the user has open belongs to the farm that he sees, so the account goes back there. Where it may not,
     * the open pages end, lest a form be saved in the other farm.
     */
    async returnToFarm(record: LoginRecord) {
      const { defaultFarmId: farmId, defaultFarmName: farmName } = this
      this.token = record.token
      const { isOk, unanswered } = await this.doChangePigFarm({ farmId, farmName })
      // Without an answer too, every request goes on naming the farm that the user sees.
      if (isOk || unanswered || this.token !== record.token) return
      userInfoStorage.saveUserInfo(record)
      const outcome = record.defaultFarmName
        ? `已由“${farmName}”切换为“${record.defaultFarmName}”，请核对后再操作。`
        : `您已被移出“${farmName}”，目前没有可用的场地，请联系管理员。`
      restartApp('当前场地已变更', outcome)
    },

    async doChangePigFarm(farm: { farmId: Id; farmName: string }): Promise<RepeatableResult<LoginRecord>> {
      const result = requireRecord(await farmApi.doChangePigFarm({ ...farm, userId: this.user.id }))
      if (result.isOk && result.data) this.keep(result.data)
      return result
    },

    /** Stores a new or changed login record, and loads it. */
    keep(record: Partial<LoginRecord>) {
      if (!sameId(record.defaultFarmId, this.defaultFarmId)) this.$patch(unknownRole())
      userInfoStorage.saveUserInfo(record)
      this.init()
    },

    /** A failed refresh keeps the codes there are. */
    async getUserAppPermission() {
      if (!this.token) return
      const { isOk, data } = await readSignedIn(() => farmApi.getUserAppPermission())
      if (!isOk || !Array.isArray(data)) return
      storage.set('userAppPermission', data)
      if (String(data) !== String(this.userAppPermission)) this.userAppPermission = data
    },

    /** A role that cannot be read stays as it was. */
    async readFacilityType() {
      const farmId = this.defaultFarmId
      const { isOk, data } = await farmApi.getPlaceDetail(farmId)
      if (isOk && data?.facilityType && sameId(farmId, this.defaultFarmId))
        this.logisticsFacilityType = data.facilityType
    },

    async readLogisticsUserType() {
      const farmId = this.defaultFarmId
      const { isOk, data } = await farmApi.getLogisticsEmployee(this.user.id)
      if (isOk && data?.type && sameId(farmId, this.defaultFarmId)) this.logisticsUserType = String(data.type)
    },

    /** Ends the farm session on this phone. */
    clear() {
      endSession('farm')
      mqttRelease()
      userInfoStorage.removeUserInfo()
      sessionId.clear()
      for (const key of ['isImproveUserInfo', 'userAppPermission', 'isNewUser', 'tourStatus', 'inDoubt'])
        storage.remove(key)
      useOnboardingStore().$reset()
      this.$reset()
    },
  },
})

/** A success without a token would sign the user out on the next start. */
function requireRecord(result: RepeatableResult<LoginRecord>): RepeatableResult<LoginRecord> {
  return result.isOk && !result.data?.token ? failure() : result
}
