export { default as PageHeading } from './PageHeading.vue'
