import type { AnySchema } from './schema'

/** Called anew at every check, so a rule may depend on the other values, or give nothing to sit one out. */
export type RuleCreator<Values> = (values: Values) => AnySchema | false | null | undefined

/** Checked in the order they are written. */
export type Rules<Values> = Record<string, RuleCreator<Values>>

/** Reports one failure: the first in rule order. Make one for each opening of a form. */
export function formValidator<Values extends object>(rules: Rules<Values>) {
  return {
    /** Open to its users, who may insert and remove rules. */
    validators: Object.entries(rules).map(([field, creator]) => ({ field, creator })),
    /** The cast values of the last check. */
    result: {} as Record<string, unknown>,
    errorMsg: null as string | null,
    errorField: null as string | null,

    join(field: string, creator: RuleCreator<Values>) {
      this.validators.push({ field, creator })
      return this
    },

    /** Only rules for the `present` fields count: by default, the keys of `values`. */
    check(values: Values, present: readonly string[] = Object.keys(values)): boolean {
      Object.assign(this, { result: {}, errorMsg: null, errorField: null })
      for (const { field, creator } of this.validators) {
        const schema = present.includes(field) && creator(values)
        if (!schema) continue
        const { value, error } = schema.validate((values as Record<string, unknown>)[field])
        if (error !== undefined) {
          Object.assign(this, { errorMsg: error, errorField: field })
          return false
        }
        if (value !== undefined) this.result[field] = value
      }
      return true
    },
  }
}
