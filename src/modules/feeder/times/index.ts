export { default as ShareButton } from './ShareButton.vue'
export { default as TimeTable } from './TimeTable.vue'
export { default as ValueButton } from './ValueButton.vue'
export { default as WindowTimes } from './WindowTimes.vue'
