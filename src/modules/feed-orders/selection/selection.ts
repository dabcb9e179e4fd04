import type { Id } from '@/common/values'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { definePicker } from '@/page-kit'
import { showToast } from '@/runtime'

export const Choice = { PigFarm: 0, Carrier: 1, Driver: 2, Plate: 3, FeedType: 4 } as const

export interface Chosen {
  id?: Id
  name?: string | null
  /** The company of a pig farm or a carrier. */
  c_id?: Id
  /** Of a feed type. */
  unit?: string | null
}

export const selectionPicker = definePicker<Chosen>(
  '/feed-form/pages/feed-form/select-condition',
  'transferParams',
)

/** Resolves with the order's new vehicle, if one is chosen. */
export async function choosePlate({
  driverId,
  licencePlateId,
  carrierId,
  carrierCompanyId,
}: LogisticsFeedForm) {
  if (!driverId) return void showToast('请先选择司机')
  const plate = await selectionPicker.open({
    type: Choice.Plate,
    licencePlateId,
    carrierId,
    carrierCompanyId,
  })
  return plate && { licencePlateId: plate.id, carNum: plate.name }
}
