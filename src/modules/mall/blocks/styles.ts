// How a block's entries become styles.
import type { Choice, Chosen, Colors, Frame, Keyword, Size } from '@/network/http/mall-api/blocks.types'
import { rpx } from '@/runtime'
import { setDomain } from '../kit'

export const numberOf = (entry?: Size) => Number(entry?.val) || 0
export const choiceOf = (entry?: Choice) => Number(entry?.tabVal) || 0
export const keywordOf = (entry?: Keyword) => entry?.list?.[choiceOf(entry)]?.style

/** The designer works on a page 375 wide, so nearly every size is twice as many rpx. */
export const scaled = (entry?: Size) => rpx(2 * numberOf(entry))
export const px = (entry?: Size) => `${numberOf(entry)}px`

export const colorOf = (entry?: Colors, index = 0) => entry?.color?.[index]?.item || undefined

export function gradient(entry?: Colors, towards: 'bottom' | 'right' = 'bottom') {
  const from = colorOf(entry)
  return from && `linear-gradient(to ${towards}, ${from}, ${colorOf(entry, 1) ?? from})`
}

/** The block's own colour when its switch is set, else the theme's. */
export const accentOf = (own: Colors | undefined, isOwn: Choice | undefined, index = 0) =>
  (choiceOf(isOwn) && colorOf(own, index)) || 'var(--color-accent)'

export const buttonGradient = (own: Colors | undefined, isOwn: Choice | undefined) =>
  (choiceOf(isOwn) && gradient(own, 'right')) || 'linear-gradient(to right, #FF7931, var(--color-accent))'

/** A picture as a layer of a `background`. Quoted, so that an address cannot end the `url()`. */
export const pictureLayer = (address?: string) =>
  setDomain(address) ? `url(${JSON.stringify(setDomain(address))})` : 'none'

/** Whether an item shows that part. A block that does not say shows them all. */
export const shows = (parts: Chosen | undefined, part: number) =>
  parts?.activeValue?.map(Number).includes(part) ?? true

/** The box that a block stands in. `side` is its inner padding at the left and right, in rpx. */
export const frameStyle = (frame: Frame, side = 0, background = gradient(frame.bgColor)) => ({
  margin: `${scaled(frame.mbConfig)} ${scaled(frame.lrConfig)} 0`,
  padding: `${scaled(frame.upConfig)} ${rpx(side)} ${scaled(frame.downConfig)}`,
  borderRadius: scaled(frame.bgStyle),
  background,
})

/** A white box with a decorated band across its top. */
export const bandedGround = (picture: string, colors?: Colors) =>
  `${pictureLayer(picture)} top / 100% ${rpx(256)} no-repeat, ${gradient(colors) ?? 'none'} top / 100% ${rpx(256)} no-repeat #fff`
