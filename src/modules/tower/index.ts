export { feedTypePicker } from './feed-types/picker'
export { asLinks, housePicker, TRANSFER_TOWER } from './settings/house-choice'
