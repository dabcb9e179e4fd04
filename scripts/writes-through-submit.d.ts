import type { Rule } from 'eslint'

export const writesThroughSubmit: Rule.RuleModule
