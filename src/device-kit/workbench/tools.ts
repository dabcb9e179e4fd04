import IconAfterSales from '~icons/mdi/tools'
import IconFaults from '~icons/mdi/alert-outline'
import IconFeed from '~icons/mdi/barley'
import IconOverview from '~icons/mdi/chart-donut'
import IconGrowth from '~icons/mdi/chart-line'
import IconTimePoints from '~icons/mdi/clock-outline'
import IconExceptions from '~icons/mdi/radar'
import IconDelivery from '~icons/mdi/truck-outline'
import { PALETTE } from '@/common/palette'
import type { Link } from '@/runtime'
import type { PermissionCode } from '@/store/permission-codes'

/** A tool looks the same on every family's workbench. */
export const TOOL_LOOKS = {
  feedTypes: { icon: IconFeed, color: PALETTE.amber },
  overview: { icon: IconOverview, color: PALETTE.teal },
  faults: { icon: IconFaults, color: 'var(--color-danger)' },
  exceptions: { icon: IconExceptions, color: PALETTE.violet },
  afterSales: { icon: IconAfterSales, color: 'var(--color-info)' },
  timePoints: { icon: IconTimePoints, color: 'var(--color-accent-text)' },
  delivery: { icon: IconDelivery, color: PALETTE.indigo },
  growthRatio: { icon: IconGrowth, color: 'var(--color-success)' },
}

export interface WorkbenchEntry extends Link {
  tool: keyof typeof TOOL_LOOKS
  title: string
  /** Without one, every user sees the entry. */
  permission?: PermissionCode
}
