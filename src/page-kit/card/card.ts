import type { Component } from 'vue'
import { hasValue, orDash } from '@/common/values'

export type Shown = string | number | null | undefined

interface LineOptions {
  /** Stands in for a missing value. @default "--" */
  fallback?: string
  /** Follows the value, when there is one. */
  unit?: string
  /** Takes a whole line even when it is short. */
  wide?: boolean
  color?: string
}

/** A label and its value. To show a 0 as "--" too, give `value || null`. */
export type Line = [label: string, value: Shown, options?: LineOptions]

/** Falsy entries are left out, so a line can have a condition. */
export type Lines = readonly (Line | false | undefined)[]

export interface Card {
  title: string | Line
  /** A badge before the title. */
  tag?: { name: string; color?: string }
  icon?: Component
  lines?: Lines
  /** Each of the lines takes a whole one. */
  stacked?: boolean
  /** The button at the right of the title. */
  action?: { text: string; run(): unknown } | false
  /** A tap on the card. */
  open?(): unknown
}

export const textOf = ([, value, options]: Line) =>
  orDash(value, options?.fallback) + (hasValue(value) ? (options?.unit ?? '') : '')
