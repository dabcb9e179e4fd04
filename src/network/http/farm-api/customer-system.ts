import { post } from './operations'

export default {
  /** The contract farmer's dorm identifiers (contract-farming home). */
  getDormIdk: post('ostrelagri/yhgl/YhAdminAppController/getDormIdk'),
  /** Page of the contract farmer's own dorms. Sends `pageNum`, `pageSize`, `manageType`. */
  getmyDormInfo: post('ostrelagri/yhgl/YhAdminAppController/getmyDormInfo'),
  /** Page of dorm information. Sends `pageNum`, `pageSize`, `manageType`. */
  getDormInfo: post('ostrelagri/yhgl/YhAdminAppController/getDormInfo'),
}
