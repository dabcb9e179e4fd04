const env = import.meta.env

/** An address setting, made absolute (the sandbox's are relative) and without a trailing slash. */
function addressSetting(value: string | undefined): string {
  return value ? new URL(value, location.href).href.replace(/\/$/, '') : ''
}

/** What differs from one installation to the next. `.env.example` explains each. */
export const settings = {
  appName: 'Halvessa',
  versionName: String(env.VITE_VERSION),
  farmBaseUrl: addressSetting(env.VITE_FARM_BASE_URL),
  adminBaseUrl: addressSetting(env.VITE_ADMIN_BASE_URL),
  customerBaseUrl: addressSetting(env.VITE_CUSTOMER_BASE_URL),
  customerServiceBaseUrl: addressSetting(env.VITE_CUSTOMER_SERVICE_BASE_URL),
  webBaseUrl: addressSetting(env.VITE_WEB_BASE_URL),
  signOnBaseUrl: addressSetting(env.VITE_SIGN_ON_BASE_URL),
  mallBaseUrl: addressSetting(env.VITE_MALL_BASE_URL),
  mallTokenHeader: String(env.VITE_MALL_TOKEN_HEADER),
  mallWebBase: addressSetting(env.VITE_MALL_WEB_BASE),
  merchantServiceUrl: addressSetting(env.VITE_MERCHANT_SERVICE_URL),
  userAgreementUrl: addressSetting(env.VITE_USER_AGREEMENT_URL),
  privacyPolicyUrl: addressSetting(env.VITE_PRIVACY_POLICY_URL),
  userGuideUrl: addressSetting(env.VITE_USER_GUIDE_URL),
  fileBucketUrl: addressSetting(env.VITE_FILE_BUCKET_URL),
  /** The app's page in each system's store. */
  storePages: {
    android: addressSetting(env.VITE_ANDROID_STORE_URL),
    ios: addressSetting(env.VITE_IOS_STORE_URL),
    harmonyos: addressSetting(env.VITE_HARMONY_STORE_URL),
  },
  mapBaseUrl: addressSetting(env.VITE_MAP_BASE_URL),
  /** A template, whose braces must stay as they are. */
  mapTileUrl: String(env.VITE_MAP_TILE_URL),
  mapKey: String(env.VITE_MAP_KEY),
  androidPackage: String(env.VITE_ANDROID_PACKAGE || 'com.halvessa.app'),
  harmonyPackage: String(env.VITE_HARMONY_PACKAGE || 'com.halvessa.app'),
  weChatScriptUrl: addressSetting(env.VITE_WECHAT_SCRIPT_URL),
  livePlayerPluginId: String(env.VITE_LIVE_PLAYER_PLUGIN_ID ?? ''),
  lockAppKey: String(env.VITE_LOCK_APP_KEY ?? ''),
  lockAppSecret: String(env.VITE_LOCK_APP_SECRET ?? ''),
  pointCloudPageUrl: addressSetting(env.VITE_POINT_CLOUD_PAGE_URL),
  mqttUrl: addressSetting(env.VITE_MQTT_URL).replace(/^http/, 'ws'),
  mqttNode: String(env.VITE_MQTT_NODE),
  mqttUsername: String(env.VITE_MQTT_USERNAME),
  mqttPassword: String(env.VITE_MQTT_PASSWORD),
}
