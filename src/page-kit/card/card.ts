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

interface CardAction {
  text: string
  /** Given the card, so that a question can name its record: see `headOf`. */
  run(card: Card): unknown
  /** It waits to be seen, as what cannot be taken back does. */
  deliberate?: boolean
}

export interface Card {
  title: string | Line
  /** A badge before the title. */
  tag?: { name: string; color?: string }
  icon?: Component
  lines?: Lines
  /** Each of the lines takes a whole one. */
  stacked?: boolean
  /** The button at the right of the title. */
  action?: CardAction | false
  /** A tap on the card. */
  open?(): unknown
}

export const textOf = ([, value, options]: Line) =>
  orDash(value, options?.fallback) + (hasValue(value) ? (options?.unit ?? '') : '')

/** Lines as text, without those that have no value. */
export const linesText = (lines: Lines) =>
  lines.flatMap((line) => (line && hasValue(line[1]) ? `${line[0]}：${textOf(line)}` : []))

/** How a question names a card's record. Its title alone may be a date, or a sow that has several records. */
export const headOf = ({ title, lines = [] }: Card) =>
  [...(typeof title === 'string' ? [title] : linesText([title])), ...linesText(lines)].slice(0, 3)
