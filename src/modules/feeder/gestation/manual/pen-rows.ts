/*
 * Opens the page where a row's pens are chosen, and words their number: three ids give “共：3个”, a
 * missing list gives 0.
 */
import type { PenRow } from '@/network/http/farm-api/feeder/gestation.types'
import { defineEvent, navigateTo } from '@/runtime'

/** A row's choice of pens has been saved. */
export const updateSeletedRowCol = defineEvent('updateSeletedRowCol')

export const openRow = (item: PenRow) =>
  navigateTo('/feeder/pages/manual-feeding/manual-feeding-choose-field-col-page', { item })

export const chosenCount = ({ columnIds }: PenRow) => `共：${columnIds?.length ?? 0}个`
