// The farm's biosecurity register.
import type { DisinfectionRecord } from '@/network/http/farm-api/production/health.types'
import { cycle, daysAgo } from '../../core/helpers'
import { defineFarmState } from '../farm-state'

/**
 * The position in this list sets the age of a record: the four are dated 1, 3, 5 and 7 days back.
 */
const SEEDS: Partial<DisinfectionRecord>[] = [
  {
    disinfectionType: 1,
    disinfectionContent: '车辆',
    carNumber: '豫R6K218',
    driverName: '马建国',
    phoneNumber: '13800000218',
    remark: '饲料车，冲洗后烘干30分钟',
  },
  { disinfectionType: 2, disinfectionContent: '人员', name: '刘文静', remark: '休假返场，隔离48小时' },
  { disinfectionType: 3, disinfectionContent: '场地', locationName: '出猪台' },
  { disinfectionType: 4, disinfectionContent: '物资', suppliesName: '疫苗保温箱', remark: '臭氧熏蒸' },
]

/**
 * A farm without houses starts with an empty register. The seed is spread last, so a field it
 * names wins over the defaults, and one person is both operator and creator.
 */
export const disinfections = defineFarmState((herd) =>
  (herd.houses.length ? SEEDS : []).map((seed, index): DisinfectionRecord => {
    const userId = cycle([3, 1], index)
    return {
      id: herd.nextId(),
      registrationTime: daysAgo(index * 2 + 1),
      operatorId: userId,
      createBy: userId,
      fileList: [],
      ...seed,
    }
  }),
)
