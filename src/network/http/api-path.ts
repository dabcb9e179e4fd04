import { hasValue, type Id } from '@/common/values'

/** A path to call, or nothing when one of its values cannot stand in a path. */
export type ApiPath = string | undefined

type PathValue = Id | boolean | null | undefined

/** Half of a surrogate pair, which has no encoding. */
const LONE_SURROGATE = /\p{Surrogate}/u

const isSegment = (value: PathValue) =>
  hasValue(value) && value !== '.' && value !== '..' && !LONE_SURROGATE.test(String(value))

/**
 * Fills values into a path, each as exactly one segment, so that nothing scanned or typed can choose
 * another endpoint: apiPath`order/detail/${orderNo}`.
 */
export function apiPath(fixed: readonly string[], ...values: PathValue[]): ApiPath {
  if (!values.every(isSegment)) return undefined
  return fixed
    .map((text, index) => (index ? encodeURIComponent(String(values[index - 1])) : '') + text)
    .join('')
}

export const BAD_PATH_VALUE = '参数错误'
