/**
 * Builds the category tree from nested names and numbers it by position, so that an ancestor can
 * be recognised from an id alone. `grow` calls itself level by level until a branch is empty, and
 * `isUnder` relies on the ids it makes.
 */
export interface ShopCategory {
  id: number
  name: string
  childList: ShopCategory[]
}

/**
 * Order matters, because moving a name changes ids that goods and coupons refer to. A level holds
 * nine at most: a tenth child of 1 would get 1 * 10 + 10 = 20 and count as under 2.
 */
const TREE: Record<string, Record<string, string[]>> = {
  饲料营养: { 配合饲料: ['仔猪料', '育肥料', '母猪料'], 营养添加: ['预混料', '添加剂'] },
  兽药动保: { 治疗用药: ['注射剂', '粉散剂'], 防疫消毒: ['消毒剂', '检测试剂'] },
  养殖设备: { 饲喂饮水: ['料槽', '饮水器'], 环境控制: ['保温设备', '通风降温'] },
  器械耗材: { 兽用器械: ['注射器具', '检测仪器'], 日常耗材: ['耳标', '配种耗材', '劳保用品'] },
  培训服务: { 线上服务: ['课程资料', '充值卡券'], 驻场服务: [] },
}

/** An id spells its path: 1, 11 and 111 are the first of each level. */
function grow(branches: object, parentId = 0): ShopCategory[] {
  const entries = Array.isArray(branches) ? branches.map((name) => [name, []]) : Object.entries(branches)
  return entries.map(([name, children], index) => {
    const id = parentId * 10 + index + 1
    return { id, name, childList: grow(children, id) }
  })
}

export const CATEGORIES = grow(TREE)

/**
 * Compares prefixes, so 112 is under 1, under 11 and under itself.
 */
export const isUnder = (categoryId: number, ancestorId: unknown) =>
  String(categoryId).startsWith(String(ancestorId))
