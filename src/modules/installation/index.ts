// What the feeder pages need to put a host on the network.
export { default as BindSuccess } from './binding/BindSuccess.vue'
export { default as FeederModeChoice } from './network-mode/FeederModeChoice.vue'
export { default as FeederWifiChoice } from './network-mode/FeederWifiChoice.vue'
export { NetType, openDiscovery } from './set-up'
