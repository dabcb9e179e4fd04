/** Servers send the same id now as a number, now as text. Compare with `sameId`. */
export type Id = number | string

/** Neither missing nor empty text. Zero and false are values. */
export function hasValue<T>(value: T): value is NonNullable<T> {
  return value !== undefined && value !== null && value !== ''
}

export function sameId(a: unknown, b: unknown): boolean {
  return hasValue(a) && hasValue(b) && String(a) === String(b)
}

/** Whether a figure is another by now. One that a server leaves out says nothing. */
export const hasChanged = (before: unknown, now: unknown): boolean =>
  hasValue(before) && hasValue(now) && !sameId(before, now)

/** A value as it is shown, or the fallback when there is none. */
export function orDash(value: unknown, fallback = '--'): string {
  return hasValue(value) && !Number.isNaN(value) ? String(value) : fallback
}

const UNSEEN = /[\u200B\u200E\u200F\u202A-\u202E\u2060\u2066-\u2069\uFEFF]/g

/** An iPhone puts thin blanks between the syllables of pinyin, and leaves them in letters that become no characters. */
export const joinPinyin = (text: string) => text.replace(/\u2006/g, '')

/** Text copied from a chat brings marks that nobody sees. */
export const plainText = (text: string) => joinPinyin(text).replace(UNSEEN, '')

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

/** Malformed JSON counts as absent. */
export function parseJson<T = unknown>(text: string | null | undefined): T | undefined {
  try {
    return text ? (JSON.parse(text) ?? undefined) : undefined
  } catch {
    return undefined
  }
}

/** The entries of a list that a server sends as JSON text. Anything else counts as an empty one. */
export function parseJsonList(text: string | null | undefined): unknown[] {
  const parsed = parseJson(text)
  return Array.isArray(parsed) ? parsed : []
}

/** A deep copy as JSON would make it; unlike `structuredClone` it takes reactive records. */
export function deepCopy<T>(value: T): T {
  return value === undefined ? value : JSON.parse(JSON.stringify(value))
}

/** What to tell the user about something thrown. */
export function errorText(error: unknown, fallback = '系统异常'): string {
  return (error instanceof Error ? error.message : typeof error === 'string' ? error : '') || fallback
}

/** 1 when `a` is the newer dotted version, -1 when it is the older, 0 when they are the same. */
export function compareVersions(a: string, b: string): number {
  const [left = [], right = []] = [a, b].map((version) => version.split('.').map((part) => Number(part) || 0))
  for (let index = 0; index < Math.max(left.length, right.length); index++) {
    const difference = (left[index] ?? 0) - (right[index] ?? 0)
    if (difference) return Math.sign(difference)
  }
  return 0
}

export function isWebAddress(address: string | null | undefined): address is string {
  return /^https?:\/\/\S/i.test(address ?? '')
}
