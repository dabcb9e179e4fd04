// What the factory's tools share with the feeders' pages.
export { default as CardActions } from './kit/CardActions.vue'
export { default as FormDialog } from './kit/FormDialog.vue'
export { HostStatus } from './kit/host-status'
export { useSelection } from './kit/use-selection'
