const PROVINCE = '[京津沪渝冀豫云辽黑湘皖鲁新苏浙赣鄂桂甘晋蒙陕吉闽贵粤青藏川宁琼使领]'
/** Plates have no I and no O. */
const SIGN = '[A-HJ-NP-Z\\d]'
const NEW_ENERGY = `\\d{5}[DF]|[DF]${SIGN}\\d{4}`
const ORDINARY = `${SIGN}{4}(${SIGN}|[挂学警港澳])`
const PLATE = new RegExp(`^${PROVINCE}[A-Z](${NEW_ENERGY}|${ORDINARY})$`)

export const isLicensePlate = (text: string) => PLATE.test(text.toUpperCase())
