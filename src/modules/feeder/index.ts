// What the factory's tools share with the feeders' pages.
export { HostStatus } from './kit/host-status'
