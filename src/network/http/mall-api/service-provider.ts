import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'

/** Binds the mall account to the service provider whose invitation the user followed. */
export const bindServiceUid = (uid: Id) => mallRequest.post(apiPath`login/bindService?serviceUid=${uid}`)
