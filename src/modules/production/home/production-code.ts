import { isRecord, parseJson } from '@/common/values'
import { findRoute } from '@/runtime'
import { DETAIL_PAGE } from '../archive/links'

/**
 * The page that a scanned production code names. Anyone can print a sticker, so a code opens nothing but a
 * production page, and hands text only to the pig's card, which is what the app prints.
 */
export async function pageOfCode(text: string) {
  const code = parseJson(text)
  if (!isRecord(code) || code.qv !== 'qv' || typeof code.url !== 'string') return
  if (!code.url.startsWith('/production/')) return
  const route = await findRoute(code.url.slice(1)).catch(() => undefined)
  const entries = Object.entries(code.url === DETAIL_PAGE && isRecord(code.query) ? code.query : {})
  return (
    route && {
      path: code.url,
      query: Object.fromEntries(entries.filter(([, value]) => typeof value === 'string')),
    }
  )
}
