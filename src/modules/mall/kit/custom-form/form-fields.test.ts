/*
 * Tests how a custom form gets its starting values from its JSON configuration, and which
 * objection `checkForm` raises to a filled-in field.
 */
import { expect, test } from 'vitest'
import type { FormFieldConfig } from '@/network/http/mall-api/forms'
import { checkForm, readForm, TextKind, type FormField } from './form-fields'

/**
 * Months count from 0, so this is 5 March 2026, 10:30 local time. A fixed time makes the rows that
 * start at the current moment repeatable.
 */
const NOW = new Date(2026, 2, 5, 10, 30).valueOf()
/**
 * Radios start with the first entry whatever its `show`, checkboxes with the shown ones joined by
 * commas, and selects with nothing.
 */
const wordsConfig = { list: [{ val: '甲' }, { val: '乙', show: true }, { val: '丙', show: true }] }
/**
 * With `tabVal` 0, a `tabData` of 1 takes the preset and 0 the current time. A `tabVal` of 1
 * starts empty.
 */
const preset = (specifyDate: string | string[]) => ({ tabVal: 0, tabData: 1, specifyDate })

test.each<[FormFieldConfig, FormField['value']]>([
  [{ name: 'texts', defaultValConfig: { val: '一号场' } }, '一号场'],
  [{ name: 'radios', wordsConfig }, '甲'],
  [{ name: 'checkboxs', wordsConfig }, '乙,丙'],
  [{ name: 'selects', wordsConfig }, ''],
  [{ name: 'dates', valConfig: { tabVal: 0, tabData: 0 } }, '2026-03-05'],
  [{ name: 'times', valConfig: preset('08:00') }, '08:00'],
  [{ name: 'timeranges', valConfig: { tabVal: 0, tabData: 0 } }, '10:30 - 10:30'],
  [{ name: 'timeranges', valConfig: { tabVal: 1 } }, ''],
  [
    { name: 'dateranges', valConfig: preset(['2026-04-01 00:00:00', '2026-04-09']) },
    ['2026-04-01', '2026-04-09'],
  ],
  [{ name: 'dateranges', valConfig: { tabVal: 1 } }, []],
])('%j starts as %j', (field, value) => {
  expect(readForm(JSON.stringify({ field }), NOW)[0]?.value).toEqual(value)
})

test('a form that cannot be read has no fields', () => {
  // `flatMap` joins the results, so a field from any of the four inputs would fail the test.
  expect([null, '{', '"text"', '{"a":null}'].flatMap((json) => readForm(json))).toEqual([])
})

/**
 * `Number` is renamed so that it does not hide the global one.
 */
const { Plain, Mobile, IdCard, Email, Number: Quantity } = TextKind

// A row without an objection expects undefined. The refused identity number has a month 13 in its
// birth date. An empty optional e-mail passes, while an optional quantity that is no number is
// still refused.
test.each<[FormField['name'], subKind: number, required: boolean, FormField['value'], objection?: string]>([
  ['texts', Plain, true, '  ', '请填写题目'],
  ['texts', Email, false, ''],
  ['texts', Email, false, 'farm.example.com', '请填写正确的题目'],
  ['texts', Email, true, 'a.b+c@farm-1.example.com'],
  ['texts', Mobile, true, '', '请填写正确的题目'],
  ['texts', Mobile, true, '13937701234'],
  ['texts', IdCard, true, '41130319800229123x'],
  ['texts', IdCard, true, '411303800229123'],
  ['texts', IdCard, true, '411303198013011234', '请填写正确的题目'],
  ['texts', Quantity, true, '', '请填写大于0的题目'],
  ['texts', Quantity, false, '很多', '请填写大于0的题目'],
  ['texts', Quantity, true, '0.5'],
  ['radios', 0, true, ''],
  ['citys', 1, true, '', '请填写题目'],
  ['dateranges', 1, true, [], '请选择题目'],
  ['timeranges', 1, true, '', '请选择题目'],
  ['uploadPicture', 0, true, [], '请上传题目'],
])('%s of kind %i, required %s, with %j', (...[name, tabVal, required, value, objection]) => {
  const field = {
    name,
    value,
    titleConfig: { val: '题目' },
    titleShow: { val: required },
    valConfig: { tabVal },
  }
  expect(checkForm([field])).toBe(objection)
})
