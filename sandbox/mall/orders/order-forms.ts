/*
 * Turns short rows of questions into the JSON text of a form, chosen by form id. The small helpers
 * build the settings that only some fields have, and `formJson` lays these over the settings
 * common to every field. An id without rows yields no JSON.
 */
import type { FormFieldConfig } from '@/network/http/mall-api/forms'

type Question = [
  name: FormFieldConfig['name'],
  title: string,
  required: boolean,
  more?: Partial<FormFieldConfig>,
]

/**
 * Just the first choice gets `show: true`: of '新装' and '续费', it is '新装'.
 */
const options = (...texts: string[]) => ({
  wordsConfig: { list: texts.map((val, index) => ({ val, show: index === 0 })) },
})
const kind = (tabVal: number) => ({ valConfig: { tabVal, tabData: 0 } })
const preset = (...specifyDate: string[]) => ({ valConfig: { tabVal: 0, tabData: 1, specifyDate } })

/** By a product's `systemFormId`. */
const FORMS: Record<number, Question[] | undefined> = {
  1: [
    ['texts', '联系手机', true, kind(1)],
    ['radios', '用途', true, options('新装', '续费')],
    ['dateranges', '使用期间', false, kind(1)],
  ],
  2: [
    ['texts', '联系人', true, kind(0)],
    ['texts', '存栏头数', true, kind(4)],
    ['citys', '猪场地区', true, kind(1)],
    ['selects', '猪场类型', false, options('繁育场', '育肥场', '自繁自养')],
    ['checkboxs', '咨询方向', false, options('疫病', '营养', '繁殖')],
    ['dates', '首诊日期', false, kind(0)],
    ['timeranges', '方便时段', true, preset('08:00', '18:00')],
    ['times', '提醒时间', false, kind(1)],
    ['uploadPicture', '现场照片', false, { numConfig: { val: 3 } }],
  ],
}

/** The form as the mall keeps it: a JSON record of its fields, each under the moment it was designed. */
export function formJson(formId: number): string {
  // The timestamp is also the field's key in the record, so adding the index keeps fields from
  // overwriting each other. `more` comes last and replaces a common setting of the same name
  // whole.
  const fields = FORMS[formId]?.map(([name, title, required, more], index): FormFieldConfig => ({
    name,
    timestamp: 1_700_000_000_000 + index,
    titleConfig: { val: title },
    titleShow: { val: required },
    tipConfig: { val: (name === 'texts' ? '请填写' : '请选择') + title },
    ...more,
  }))
  return fields ? JSON.stringify(Object.fromEntries(fields.map((field) => [field.timestamp, field]))) : ''
}
