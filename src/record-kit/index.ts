export { codesOf, useDictionaryOptions, useHouses, useOperators, usePageList } from './choices'

export { dashedLine, overdueLine, remarkLine, statusLine } from './list/lines'
export { EAR_NUMBER_SEARCH, PLAIN_DATES, plainPeriod, useHouseSearch } from './list/search-fields'
export { default as RecordList } from './list/RecordList.vue'
export { default as RecordPage } from './list/RecordPage.vue'
export { useOwnDeletion } from './list/use-own-deletion'
export { addMenu } from './list/add-menu'
export {
  usePendingList,
  useRecordList,
  type RecordListOptions,
  type RecordListState,
} from './list/use-record-list'

export { default as RecordDetailPage } from './detail/RecordDetailPage.vue'
export { default as PhotoField } from './photos/PhotoField.vue'

export {
  AMOUNT,
  operatorField,
  PHOTOS,
  REMARK,
  signedInOperator,
  type Field,
  type Fields,
} from './form/fields'
export { defineGroupChoice, groupChoiceOf, type GroupChoiceValues } from './form/group-choice'
export { withoutNames, type Names } from './form/names'
export { placeFields, type PlaceKeys, type PlaceRows } from './form/place'
export { default as NumberStepper } from './form/NumberStepper.vue'
export { default as RecordFields } from './form/RecordFields.vue'
export { default as RecordFormPage } from './form/RecordFormPage.vue'
export { useRecordForm, type RecordFormOptions } from './form/use-record-form'
export { useStoredRecord } from './form/use-stored-record'

export { default as BatchModeButton } from './batch/BatchModeButton.vue'
export { default as BatchRows } from './batch/BatchRows.vue'
export { pigIdOf, useBatch, type PigIds } from './batch/use-batch'

export { default as MultiPickerPage } from './pickers/MultiPickerPage.vue'
export { default as PickerPage } from './pickers/PickerPage.vue'
export { pickHouse, wheelPositionOf } from './pickers/house-wheel'
export {
  groupPicker,
  multiPigPicker,
  penPicker,
  pigPicker,
  sowPicker,
  type PenHolder,
} from './pickers/shared-pickers'
export { statusColumn, usePickerList, type Column } from './pickers/use-picker-list'
