import type { Rule } from 'eslint'

export const noNewerFeatures: Rule.RuleModule
export function newerInStyleSheets(folder: string): string[]
