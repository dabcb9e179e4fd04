import { settings } from '@/common/settings'
import { farmRequest } from './farm-client'

export const getServicePhone = () =>
  farmRequest<string | number>(
    'GET',
    '/sys_config/phone',
    {},
    { base: settings.customerServiceBaseUrl, codeOptional: true },
  )
