export { may, permits, type DeviceFamily } from './family'
