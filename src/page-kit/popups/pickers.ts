// The kit's popups as functions: each resolves with the choice, or with nothing when it is dismissed.
import type { MaybeRefOrGetter } from 'vue'
import type { Id } from '@/common/values'
import { openPopup } from '@/runtime'
import PopupCalendar from './PopupCalendar.vue'
import PopupRadio from './PopupRadio.vue'
import PopupSelect from './PopupSelect.vue'

type Text = string | number | null | undefined

export interface SelectOptions<Item> {
  /** A ref or getter lets the popup fill in when its entries arrive late. */
  list: MaybeRefOrGetter<readonly Item[]>
  label: (item: Item) => Text
  title?: string
  /** The entry to highlight. */
  current?: Item
  searchable?: boolean
  /** Holds what is typed in the search box, for an opener that keeps it from one opening to the next. */
  search?: { key: string }
}

/** A list that answers on the first tap. */
export const pickOne = <Item>(options: SelectOptions<Item>) => openPopup(PopupSelect<Item>, options)

export interface RadioOptions<Item> {
  list: MaybeRefOrGetter<readonly Item[]>
  label: (item: Item) => Text
  value: (item: Item) => Id
  /** A figure beside the label. */
  note?: (item: Item) => Text
  title?: string
  /** The value marked at first. */
  current?: Id | null
}

/** A radio list with "确定". It answers the whole item. */
export const pickRadio = <Item>(options: RadioOptions<Item>) => openPopup(PopupRadio<Item>, options)

export interface DateOptions {
  value?: string | null
  /** The first and last day that can be chosen. "today" moves on with the day. */
  min?: string | null
  max?: string | null
  /** @default true */
  lunar?: boolean
  title?: string
}

/** A month calendar. It answers "YYYY-MM-DD". */
export const pickDate = (options: DateOptions = {}) => openPopup(PopupCalendar, options)
