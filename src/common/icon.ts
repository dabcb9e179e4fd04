import { h, markRaw } from 'vue'

const FRAME = { class: 'icon', viewBox: '0 0 24 24', width: '1.2em', height: '1.2em' }

/** The build makes each `~icons/mdi/…` import a call of this, so an icon weighs no more than its outline. */
export const defineIcon = (outline: string) =>
  markRaw({ render: () => h('svg', FRAME, [h('path', { fill: 'currentColor', d: outline })]) })
