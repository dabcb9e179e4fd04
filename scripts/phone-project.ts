// Generates the Android or iOS project around dist/ and declares what the app asks of the phone.
import { execSync } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { version } from '../package.json'
import { drawIcon } from './phone-pictures'

// The Bluetooth and Wi-Fi plugins declare theirs themselves. Choosing a picture, saving one to the app's own
// album and opening the dialler take none.
const ANDROID_PERMISSIONS = ['CAMERA', 'ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', 'POST_NOTIFICATIONS']

/** The app has no dark look, and the system's bars are as white as its pages. */
const ANDROID_LOOK = {
  forceDarkAllowed: 'false',
  statusBarColor: '@android:color/white',
  windowLightStatusBar: 'true',
  navigationBarColor: '@color/navigation_bar',
  windowLightNavigationBar: 'true',
  // Since Android 15 the keyboard lies over a window that reaches beneath the system's bars. Staying between
  // the bars keeps the system's own way, which shrinks the page whenever the keyboard grows or changes.
  windowOptOutEdgeToEdgeEnforcement: 'true',
}

const IOS_USAGE = {
  NSCameraUsageDescription: '用于扫码和拍摄上传的图片、视频',
  NSMicrophoneUsageDescription: '用于拍摄上传的视频',
  NSPhotoLibraryUsageDescription: '用于选取上传的图片、视频',
  NSPhotoLibraryAddUsageDescription: '用于保存二维码和海报',
  NSLocationWhenInUseUsageDescription: '用于识别设备和场地的位置',
  NSLocationAlwaysAndWhenInUseUsageDescription: '用于识别设备和场地的位置',
  NSBluetoothAlwaysUsageDescription: '用于连接配对蓝牙设备',
}

const IOS_ENTITLEMENTS = `<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0">
<dict>
<key>com.apple.developer.applesignin</key><array><string>Default</string></array>
<key>com.apple.developer.networking.wifi-info</key><true/>
</dict>
</plist>
`

const XCODE_PROJECT = 'ios/App/App.xcodeproj/project.pbxproj'

function replaceIn(file: string, pattern: RegExp, replacement: string) {
  const text = readFileSync(file, 'utf8')
  if (text.search(pattern) < 0) throw new Error(`${file} has no ${pattern}`)
  writeFileSync(file, text.replace(pattern, replacement))
}

/** Before the last `marker` of the file. */
const insertBefore = (file: string, marker: string, lines: string[]) =>
  replaceIn(file, new RegExp(`${marker}(?![^]*${marker})`), `${lines.join('\n')}\n$&`)

const declare = {
  async android() {
    const manifest = 'android/app/src/main/AndroidManifest.xml'
    const resources = 'android/app/src/main/res'
    const styles = `${resources}/values/styles.xml`
    const permission = (name: string) => `<uses-permission android:name="android.permission.${name}" />`
    insertBefore(manifest, '</manifest>', ANDROID_PERMISSIONS.map(permission))
    // Unless it is named here, Android hides the camera app that would record a video.
    insertBefore(manifest, '</manifest>', [
      '<queries><intent><action android:name="android.media.action.VIDEO_CAPTURE" /></intent></queries>',
    ])
    insertBefore(manifest, '</activity>', [
      '<intent-filter>',
      '<action android:name="android.intent.action.VIEW" />',
      '<category android:name="android.intent.category.DEFAULT" />',
      '<category android:name="android.intent.category.BROWSABLE" />',
      '<data android:scheme="halvessa" />',
      '</intent-filter>',
    ])
    // The app starts anew when anything changes that is not named here.
    replaceIn(manifest, /\|navigation"/, '|navigation|density"')
    // A backup would sign in another phone. To upload a video takes four times its size in memory.
    replaceIn(manifest, /allowBackup="true"/, 'allowBackup="false" android:largeHeap="true"')
    replaceIn(
      manifest,
      /android:name=".MainActivity"/,
      '$& android:screenOrientation="portrait" android:windowSoftInputMode="adjustResize"',
    )

    replaceIn(styles, /DayNight/, 'Light')
    const look = Object.entries(ANDROID_LOOK).map(
      ([name, value]) => `<item name="android:${name}">${value}</item>`,
    )
    // The app starts with one of these and goes on with the other.
    replaceIn(styles, /<style name="AppTheme\.NoActionBar.*>/g, ['$&', ...look].join('\n'))
    // Before Android 8.1 the buttons on this bar are always white.
    mkdirSync(`${resources}/values-v27`, { recursive: true })
    for (const [folder, colour] of Object.entries({ values: '#000', 'values-v27': '#fff' }))
      writeFileSync(
        `${resources}/${folder}/navigation_bar.xml`,
        `<resources><color name="navigation_bar">${colour}</color></resources>\n`,
      )

    await drawIcon(resources, /launcher\.png$/)
    await drawIcon(resources, /launcher_round\.png$/, { corners: 48 })
    // Each phone cuts the middle out of this one, in a shape of its own.
    await drawIcon(resources, /launcher_foreground\.png$/, { corners: 0, margin: 24, ground: '#ff9662' })
    // A launch screen shows the icon as large as the page that follows.
    await drawIcon(resources, /splash\.png$/, { margin: 109 })
    replaceIn(
      styles,
      /"android:background">(?=@drawable)/,
      '"windowSplashScreenBackground">@android:color/white</item>\n<item name="windowSplashScreenAnimatedIcon">',
    )
  },
  async ios() {
    const info = 'ios/App/App/Info.plist'
    const pictures = 'ios/App/App/Assets.xcassets'
    insertBefore(info, '</dict>', [
      ...Object.entries(IOS_USAGE).map(([key, text]) => `<key>${key}</key><string>${text}</string>`),
      '<key>CFBundleURLTypes</key>',
      '<array><dict><key>CFBundleURLSchemes</key><array><string>halvessa</string></array></dict></array>',
      // Unless it is named here, iOS denies that there are settings to jump to.
      '<key>LSApplicationQueriesSchemes</key><array><string>App-prefs</string></array>',
      '<key>UIUserInterfaceStyle</key><string>Light</string>',
    ])
    // The language of the system's own menus and buttons.
    replaceIn(info, /<string>en</, '<string>zh-Hans<')
    // Only an iPad, which has a list of its own, may turn.
    replaceIn(info, /(Portrait<.string>)(\s*<string>\w+Landscape\w+<.string>)+/, '$1')
    // The App Store refuses an icon that could be transparent.
    await drawIcon(pictures, /AppIcon.*\.png$/, { corners: 0, ground: '#fff' })
    await drawIcon(pictures, /splash.*\.png$/, { margin: 410, ground: '#fff' })
    writeFileSync('ios/App/App/App.entitlements', IOS_ENTITLEMENTS)
    replaceIn(XCODE_PROJECT, /^(\t+)INFOPLIST_FILE/gm, '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$&')
  },
}

// Only when the shell's version changes does it drop pages that an update put over its own.
const buildNumber = version.split('.').reduce((sum, part) => sum * 100 + parseInt(part), 0)
const stampVersion = {
  android() {
    replaceIn('android/app/build.gradle', /versionCode \d+/, `versionCode ${buildNumber}`)
    replaceIn('android/app/build.gradle', /versionName ".*"/, `versionName "${version}"`)
  },
  ios() {
    replaceIn(XCODE_PROJECT, /CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${buildNumber};`)
    replaceIn(XCODE_PROJECT, /MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`)
  },
}

/** Both projects build Capacitor from its source in here. */
const CAPACITOR = resolve(import.meta.dirname, '../node_modules/@capacitor')
const mendCapacitor = {
  // A write whose length is not known beforehand is sent again by Android itself when the connection breaks.
  android: () =>
    replaceIn(
      `${CAPACITOR}/android/capacitor/src/main/java/com/getcapacitor/plugin/util/CapacitorHttpUrlConnection.java`,
      /(void writeRequestBody\(String body\).*\n)(.*setFixedLengthStreamingMode.*\n)?/,
      '$1        connection.setFixedLengthStreamingMode(body.getBytes(StandardCharsets.UTF_8).length);\n',
    ),
  // An iPhone that parses a JSON answer loses the order of its members.
  ios: () =>
    replaceIn(
      `${CAPACITOR}/ios/Capacitor/Capacitor/Plugins/HttpRequestHandler.swift`,
      /(responseType == \.json \{\s+output\["data"\] = ).*/,
      '$1String(decoding: data, as: UTF8.self)',
    ),
}

const system = process.argv[2] === 'ios' ? 'ios' : 'android'
// Ctrl-C then ends `cap add` alone, and what that has left is taken back.
process.on('SIGINT', () => {})
if (!existsSync(system))
  try {
    // CocoaPods may fail once the project is there, as without a network.
    execSync(`npx cap add ${system}`, { stdio: 'inherit' })
    await declare[system]()
  } catch (error) {
    // The next run would take half a project for a whole one.
    rmSync(system, { recursive: true, force: true })
    throw error
  }
stampVersion[system]()
mendCapacitor[system]()
execSync(`npx cap sync ${system}`, { stdio: 'inherit' })
