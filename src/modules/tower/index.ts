export { feedTypePicker } from './feed-types/picker'
export { asLinks, housePicker, mayLink, TRANSFER_TOWER } from './settings/house-choice'
