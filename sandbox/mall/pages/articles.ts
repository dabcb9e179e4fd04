import { daysAgo } from '../../core/helpers'
import { defineState } from '../../core/world'
import { artwork } from './artwork'

const ARTICLES = [
  ['仔猪断奶头七天怎么过渡？做好这五点不掉膘', 'weaning'],
  ['进场车辆消毒流程：冲洗、喷淋、烘干一步不能少', 'disinfection'],
  ['猪舍通风与保温如何兼顾？风机选型一文讲清', 'ventilation'],
] as const

export const articles = defineState((world) =>
  ARTICLES.map(([title, cover], index) => ({
    id: index + 1,
    title,
    cover: artwork(world, cover),
    createTime: `${daysAgo(1 + 3 * index)} 09:30:00`,
    status: true,
  })),
)
