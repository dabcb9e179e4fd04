export { default as DesignedPage } from './page/DesignedPage.vue'
export { readScene } from './page/scene'
export { useDesign } from './page/use-design'
