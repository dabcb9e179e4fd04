import type { World } from '../../sandbox/core/world'

export interface Sample {
  /** The parameters that an opener would give. A function may first prepare the world. */
  query?: object | ((world: World) => object)
  /** What an opener would send on the opener channel, by event name. */
  messages?: (world: World) => Record<string, unknown>
  /** The navigation's `param`. */
  param?: (world: World) => unknown
  /** The account to open the page as; null for signed out. @default "demo" */
  as?: string | null
  /** What earlier pages would have left in the phone's storage. */
  stored?: (world: World) => object
  /** The button that brings up what can be ticked. */
  reveal?: string
  /** The page moves on by itself even when all is well. */
  leaves?: boolean
  /** Why the page says something else whenever it opens, so that one visit cannot be compared with another. */
  varies?: string
}

/** The default export of a `*.samples.ts` file: how the crawl opens the routes that need something, by path. */
export const defineSamples = (samples: Record<string, Sample>) => samples
