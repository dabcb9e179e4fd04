export { default as PageHeading } from './PageHeading.vue'
export { default as PickRow } from './PickRow.vue'
