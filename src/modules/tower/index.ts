export { feedTypePicker } from './feed-types/picker'
export { housePicker, TRANSFER_TOWER, type ChosenHouse } from './settings/house-choice'
