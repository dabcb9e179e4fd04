import { PALETTE } from '@/common/palette'
import { hasValue } from '@/common/values'
import type { Figure } from '@/network/http/farm-api/devices.types'

/** Whether a figure says anything: the platform writes "none" as null, empty text, 0 or "0.00". */
export const isSet = (figure?: Figure) => hasValue(figure) && Number(figure) !== 0

/** A figure as a number from 0 to 100. */
export const asPercent = (figure?: Figure) => Math.min(100, Math.max(0, Number(figure) || 0))

/** A figure with its unit, or the fallback alone when it is missing. */
export const withUnit = (figure: Figure | undefined, unit: string, fallback = '--') =>
  hasValue(figure) ? `${figure}${unit}` : fallback

/** Feed that went in, and feed that went out, wherever they are shown. */
export const FLOW_COLORS = { added: PALETTE.teal, used: PALETTE.tangerine }

export const shortened = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length)}...` : text
