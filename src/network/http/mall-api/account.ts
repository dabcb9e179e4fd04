import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Money } from './types'

export const getUserCenterInfo = () => mallRequest.get('user/center/info')
export const getUserIntegral = () =>
  mallRequest.get<{ integral: number }>('integral/shopping/get/user/integral')
export const getRechargePackages = () => mallRequest.get('recharge/get/user/package')

/** Binds the account to the service provider whose invitation the user followed. */
export const bindServiceUid = ({ serviceUid }: { serviceUid: Id }) =>
  mallRequest.post(apiPath`login/bindService?serviceUid=${serviceUid}`)
export const getPosterBanner = () => mallRequest.get<{ pic: string }[]>('retail/store/user/poster/banner')
export const getMyPromotion = () => mallRequest.get('user/center/my/promotion')
export const brokerageToBalance = (body: { price: Money }) =>
  mallRequest.post('retail/store/brokerage/to/yue', body)
