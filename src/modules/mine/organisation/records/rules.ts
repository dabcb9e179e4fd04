import { hasValue } from '@/common/values'
import { schemaOf, type Rules } from '@/page-kit'

/** Zero and false are answers; an empty text or list is not. */
export const filled = (message: string) => () =>
  schemaOf('any')
    .required(message)
    .test(message, (value) => (Array.isArray(value) ? value.length > 0 : hasValue(value)))

export const shaped = (pattern: RegExp, message: string) => () =>
  schemaOf('string').required(message).matches(pattern, message)

export const elevenDigits = shaped(/^\d{11}$/, '手机号需11位数字')

/** Messages by field. A field that the platform left out of a loaded record is not asked for. */
export const filledWhereHeld = (messages: Record<string, string>): Rules<object> =>
  Object.fromEntries(
    Object.entries(messages).map(([field, message]) => [
      field,
      (values) => field in values && filled(message)(),
    ]),
  )
