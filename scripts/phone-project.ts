// Generates the Android or iOS project around dist/ and declares what the app asks of the phone.
import { execSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const ANDROID_PERMISSIONS = [
  'CAMERA',
  'READ_MEDIA_IMAGES',
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'ACCESS_WIFI_STATE',
  'BLUETOOTH_SCAN',
  'BLUETOOTH_CONNECT',
  'POST_NOTIFICATIONS',
  'CALL_PHONE',
]

const IOS_USAGE = {
  NSCameraUsageDescription: '用于扫码和拍摄上传的图片、视频',
  NSPhotoLibraryUsageDescription: '用于选取上传的图片、视频',
  NSPhotoLibraryAddUsageDescription: '用于保存二维码和海报',
  NSLocationWhenInUseUsageDescription: '用于识别设备和场地的位置',
  NSLocationAlwaysAndWhenInUseUsageDescription: '用于识别设备和场地的位置',
  NSBluetoothAlwaysUsageDescription: '用于连接配对蓝牙设备',
}

function insertBefore(file: string, marker: string, lines: string[]) {
  const text = readFileSync(file, 'utf8')
  const at = text.lastIndexOf(marker)
  writeFileSync(file, `${text.slice(0, at)}${lines.join('\n')}\n${text.slice(at)}`)
}

const declare = {
  android() {
    const manifest = 'android/app/src/main/AndroidManifest.xml'
    const permission = (name: string) => `<uses-permission android:name="android.permission.${name}" />`
    insertBefore(manifest, '</manifest>', ANDROID_PERMISSIONS.map(permission))
    insertBefore(manifest, '</activity>', [
      '<intent-filter>',
      '<action android:name="android.intent.action.VIEW" />',
      '<category android:name="android.intent.category.DEFAULT" />',
      '<category android:name="android.intent.category.BROWSABLE" />',
      '<data android:scheme="halvessa" />',
      '</intent-filter>',
    ])
  },
  ios() {
    insertBefore('ios/App/App/Info.plist', '</dict>', [
      ...Object.entries(IOS_USAGE).map(([key, text]) => `<key>${key}</key><string>${text}</string>`),
      '<key>CFBundleURLTypes</key>',
      '<array><dict><key>CFBundleURLSchemes</key><array><string>halvessa</string></array></dict></array>',
    ])
  },
}

const system = process.argv[2] === 'ios' ? 'ios' : 'android'
if (!existsSync(system)) {
  execSync(`npx cap add ${system}`, { stdio: 'inherit' })
  declare[system]()
}
execSync(`npx cap sync ${system}`, { stdio: 'inherit' })
