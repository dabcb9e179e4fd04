// Each ability of the phone is one small object. Sandbox builds put a simulated phone's methods on them.
export { applyPower, type PermissionKind } from './apply-power'
export { geolocation, type Place, type Position } from './location'
export { chooseImageWithPermission, media, type ChosenImage } from './media'
export { permissions, type PermissionState, type PhonePermission } from './permissions'
export { push, type PushNotification } from './push'
export { sharing, type SharedLink } from './share'
export { dial, openWebAddress, system, type SystemInfo } from './system'
