// What the factory's tools share with the feeders' pages.
export { forceUnbindHost } from './hosts/force-unbind-host'
export { HostStatus } from './kit/host-status'
