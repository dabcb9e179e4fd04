// @vitest-environment node
import { Linter } from 'eslint'
import { expect, test } from 'vitest'
import parser from 'vue-eslint-parser'
import { noNewerFeatures } from './no-newer-features.js'

const config = {
  files: ['*.vue'],
  languageOptions: { parser },
  plugins: { own: { rules: { newer: noNewerFeatures } } },
  rules: { 'own/newer': 'error' },
} satisfies Linter.Config

const script = (code: string) => `<script>${code}</script>`
const style = (rules: string) => `<style>\n${rules}\n</style>`

test.each([
  [
    script('rows.toSorted(); structuredClone(rows); Object.groupBy(rows, f)'),
    ['toSorted', 'structuredClone', 'Object.groupBy'],
  ],
  [script('AbortSignal.timeout(1); crypto.randomUUID()'), ['AbortSignal.timeout', 'crypto.randomUUID']],
  [script('rows.at(-1); Object.hasOwn(row, "id"); crypto.randomUUID?.()'), []],
  ['<template><i :style="{ translate: rows.findLast(f) }" /></template>', ['translate', 'findLast']],
  [style('a:has(b) { rotate: 1turn; width: 2cqw; overflow: clip }'), [':has', 'rotate', 'cqw', 'overflow:']],
  [style('a { color: red; color: color-mix(in srgb, var(--a), red) }'), ['color-mix']],
  [style('a { height: 100vh; height: 100dvh } @supports (scale: 1) { a { scale: 2 } }'), []],
])('%s', (source, refused) => {
  const messages = new Linter().verify(source, config, 'page.vue')
  expect(messages.map(({ message }) => message.split(' ')[0])).toEqual(refused)
})
