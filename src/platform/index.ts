// Each ability of the phone is one small object. Sandbox builds put a simulated phone's methods on them.
export { inPhoneShell } from './ability'
export { applyPower } from './apply-power'
export {
  bluetooth,
  type BluetoothConnection,
  type BluetoothService,
  type BluetoothState,
  type FoundDevice,
} from './bluetooth'
export { UnsendableFile } from './blobs'
export { browser, type WeChatSignature } from './browser'
export { toGcj02 } from './coordinates'
export { downloads } from './downloads'
export { fetchInShell } from './http'
export { keyboard } from './keyboard'
export { geolocation, type Place, type Position } from './location'
export { LocationFailure, requestLocation } from './location-manager'
export { chooseImageWithPermission, media, type ChosenImage } from './media'
export { payments } from './payments'
export { permissions, type PermissionState } from './permissions'
export { protectedStorage } from './protected-storage'
export { push, type PushNotification } from './push'
export { savePicture } from './save-picture'
export { scanBarCode, scanCode, scanner, scanTypedCode } from './scanner'
export { livePlayer } from './live-player'
export { answerOf } from './visit-app'
export { sharing, type SharedLink } from './share'
export { signInProviders } from './sign-in-providers'
export { dial, openWebAddress, system, type SystemInfo } from './system'
export { LockResultCode, truckLock } from './truck-lock'
export { updater, type PackageKind } from './updater'
export { wifi, type WifiNetwork } from './wifi'
