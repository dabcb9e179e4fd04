import { DeviceSource } from '@/common/farm-codes'
import type { Id } from '@/common/values'
import { navigateTo, type PagePath } from '@/runtime'

/**
 * Makes the function that opens a family's network set-up, which ends by returning to the list or the detail.
 * Without an id the set-up adds a new record.
 */
export const setUpOpener =
  (firstPage: PagePath, deviceType: string) => (from: 'list' | 'detail', deviceId?: Id) =>
    navigateTo(firstPage, {
      deviceType,
      deviceSource: DeviceSource.Farm,
      deviceId,
      isListPage: from === 'list' ? 1 : 0,
    })
