import { mallRequest } from '../mall-client'

const AGREEMENT_KEY = /^\w+(\/\w+)*$/

/** Answers a JSON text whose `agreement` is the HTML. A key may hold slashes, but nothing that leaves the path. */
export const getAgreement = (key: string) =>
  mallRequest.get<string>(AGREEMENT_KEY.test(key) ? `agreement/${key}` : undefined)

/** Closes the mall account for good. */
export const logOffAccount = () => mallRequest.post('user/logoff')
