import { decimal } from '@/common/money'
import type { FeedType } from '@/network/http/farm-api/tower/workbench.types'
import { definePicker } from '@/page-kit'

/** The `scene` that makes the list of raw materials a picker. */
export const PICK_SCENE = 10

/** It ticks `feedTypeId`. */
export const materialPicker = definePicker<FeedType>('/feed-silo/pages/unit-weight/list', 'eSelectFeedSilo')

/** In kg/m³. The platform answers in thousandths of that, though it is sent whole ones. */
export const densityOf = ({ density }: FeedType) => decimal(density).div(1000).toNumber()
