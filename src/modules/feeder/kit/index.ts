export { default as AddButton } from './AddButton.vue'
export { default as BoxInput } from './BoxInput.vue'
export { default as ChoiceCard } from './ChoiceCard.vue'
export { default as FeederCard } from './FeederCard.vue'
export { default as HistoryButton } from './HistoryButton.vue'
export { default as HouseButton } from './HouseButton.vue'
export { default as SelectAll } from './SelectAll.vue'
export { default as TimelineList } from './TimelineList.vue'
export { hostBound, hostRefusal, hostState, isOnline, standbyRefusal } from './host-status'
export { HOUSE_SOURCES, pickOnSheet, pickOnWheels, useHouses, type HouseSource } from './houses'
export { Phase, phaseName } from './phase'
export {
  applyChange,
  failedAndBlank,
  passes,
  readOrToast,
  showSwitched,
  toasting,
  useFeederSave,
} from './requests'
export { useHouseData } from './use-house-data'
