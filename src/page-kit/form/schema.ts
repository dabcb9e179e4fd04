type Kind = 'string' | 'number' | 'bool' | 'any'

interface Types {
  string: string
  number: number
  bool: boolean
  any: unknown
}

const CASTS: Record<Kind, (value: unknown) => unknown> = {
  string: (value) => (typeof value === 'object' ? value : String(value)),
  // An empty input is a missing number, not a wrong one.
  number: (value) =>
    value === '' ? null : typeof value === 'string' ? Number(value.replace(/\s/g, '') || NaN) : value,
  bool: (value) =>
    /^(true|1)$/i.test(String(value)) ? true : /^(false|0)$/i.test(String(value)) ? false : value,
  any: (value) => value,
}

const IS_OF_KIND: Record<Kind, (value: unknown) => boolean> = {
  string: (value) => typeof value === 'string',
  number: (value) => typeof value === 'number' && !Number.isNaN(value),
  bool: (value) => typeof value === 'boolean',
  any: () => true,
}

export interface AnySchema {
  validate(input: unknown): { value: unknown; error?: string }
}

/** The checks of one value: its type, its presence, then the tests in the order they were added. */
class Schema<Value> implements AnySchema {
  private tests: { passes: (value: Value | null | undefined) => boolean; message: string }[] = []
  private typeMessage = '格式不正确'
  private requiredMessage?: string
  private acceptsNull = false

  constructor(private kind: Kind) {}

  required(message = '请填写完整') {
    this.requiredMessage = message
    return this.kind === 'string' ? this.hope((value) => value !== '', message) : this
  }

  nullable() {
    this.acceptsNull = true
    return this
  }

  /** For an id or a derived value that only has to reach the result. */
  hidden() {
    return this.nullable()
  }

  typeError(message: string) {
    this.typeMessage = message
    return this
  }

  /** A test that is also asked about a missing value. */
  test(message: string, passes: (value: Value | null | undefined) => boolean) {
    this.tests.push({ passes, message })
    return this
  }

  /** A test that a missing value passes. */
  hope(passes: (value: Value) => boolean, message: string) {
    return this.test(message, (value) => value === undefined || value === null || passes(value))
  }

  matches(pattern: RegExp, message: string) {
    return this.hope((value) => String(value).search(pattern) >= 0, message)
  }

  min(limit: number, message: string) {
    return this.hope((value) => Number(value) >= limit, message)
  }

  moreThan(limit: number, message: string) {
    return this.hope((value) => Number(value) > limit, message)
  }

  /** Digits, with at most `places` of them after a point. */
  point(places: number, message: string) {
    return this.matches(new RegExp(`^\\d+(\\.\\d{1,${places}})?$`), message)
  }

  validate(input: unknown) {
    const value = input === undefined || input === null ? input : CASTS[this.kind](input)
    return { value, error: this.firstFailure(value) }
  }

  private firstFailure(value: unknown): string | undefined {
    if (value === undefined || value === null) {
      if (this.requiredMessage) return this.requiredMessage
      if (value === null && !this.acceptsNull) return '请填写完整'
    } else if (!IS_OF_KIND[this.kind](value)) return this.typeMessage
    return this.tests.find(({ passes }) => !passes(value as Value))?.message
  }
}

export const schemaOf = <K extends Kind>(kind: K) => new Schema<Types[K]>(kind)

/** The commonest rule of all: `{ name: required('请输入名称') }`. */
export const required = (message: string) => () => schemaOf('string').required(message)
