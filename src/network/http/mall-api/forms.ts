import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'

/** One question of a custom order form, as the mall's form designer writes it. */
export interface FormFieldConfig {
  name:
    | 'texts'
    | 'radios'
    | 'checkboxs'
    | 'selects'
    | 'dates'
    | 'times'
    | 'dateranges'
    | 'timeranges'
    | 'citys'
    | 'uploadPicture'
  /** Fields are drawn in this order. */
  timestamp?: number
  titleConfig?: { val?: string }
  /** An answer is required. */
  titleShow?: { val?: boolean }
  tipConfig?: { val?: string }
  valConfig?: {
    /** Of a text, its kind; of a region, its depth less one; of a date or time, 0 when it starts with a default. */
    tabVal?: number | string
    /** The default is now (0), or else `specifyDate`. */
    tabData?: number | string
    specifyDate?: string | string[] | null
  }
  /** `show` ticks an option from the start. */
  wordsConfig?: { list?: { val: string; show?: boolean }[] }
  defaultValConfig?: { val?: string | number }
  /** The most pictures. */
  numConfig?: { val?: number | string }
}

/** `formValue` is a JSON record of the form's fields. */
export const getSystemForm = (id: Id) =>
  mallRequest.get<{ formValue?: string }>(apiPath`system/form/detail/${id}`)
