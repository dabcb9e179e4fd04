import type { Query } from '@/runtime'

/** The query that a scanned code packs into `scene`. */
export function readScene(scene: string): Query {
  let text = scene
  try {
    text = decodeURIComponent(scene)
  } catch {
    // A stray "%": the rest of the text is still good.
  }
  return Object.fromEntries(new URLSearchParams(text))
}
