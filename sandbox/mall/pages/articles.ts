/*
 * Turns a compact table of articles into the records that a world holds. Ids, dates and visit
 * counts come from a row's position, so putting a row in front of others shifts all three, and
 * links by article id would then open another article. The category number also picks the cover.
 */
import { cycle, daysAgo } from '../../core/helpers'
import { defineState } from '../../core/world'
import { artwork } from './artwork'

export const ARTICLE_CATEGORIES = ['饲养管理', '生物安全', '环控设备', '行情政策'].map((name, index) => ({
  id: index + 1,
  name,
}))

/** By category. The last one has no articles yet. */
const COVERS = ['weaning', 'disinfection', 'ventilation'] as const

// prettier-ignore
const ARTICLES: [title: string, cid: number, productId: number, ...paragraphs: string[]][] = [
  ['仔猪断奶头七天怎么过渡？做好这五点不掉膘', 1, 1, '断奶后头七天，仔猪要同时适应离开母猪、换料和换圈，是最容易掉膘的一段时间。', '一是提前教槽；二是原料过渡，一周内不换料；三是少喂勤添；四是舍温比产房高两度；五是保证饮水清洁。'],
  ['进场车辆消毒流程：冲洗、喷淋、烘干一步不能少', 2, 3, '车辆是把病原带进场区的主要途径。先清除粪污，再用高压水冲洗底盘和轮胎。', '沥干后喷淋消毒剂并静置三十分钟，最后高温烘干，登记后方可进场。'],
  ['猪舍通风与保温如何兼顾？风机选型一文讲清', 3, 11, '冬季既要排出湿气和氨气，又不能让冷风直吹猪群。', '先按存栏算出最小通风量，再选可调速的风机，让新风经吊顶预热后落下。'],
  ['后备母猪何时初配最合适', 1, 0, '日龄、体重、背膘和发情次数都达标再配种，头胎成绩更稳。'],
  ['妊娠期怎样按膘情调料', 1, 0, '配种后一个月内调整膘情，中期维持，产前再适当加料。'],
  ['接产的六个细节', 1, 0, '擦干、断脐、保温、吃初乳、定乳头、做记录，一样也不能少。'],
  ['哺乳母猪采食量上不去怎么办', 1, 0, '先查饮水流量和舍温，再把每天的料分成三到四顿。'],
  ['弱仔寄养的时机与方法', 1, 0, '吃足初乳后尽早寄养，选产期相近、奶水好的母猪。'],
  ['保育舍分群的三条原则', 1, 0, '按体重分群，弱猪单独一栏，分好以后尽量不再调动。'],
  ['育肥猪料肉比偏高的常见原因', 1, 0, '料槽漏料、密度过大和温度不适，往往比配方的影响更大。'],
  ['查情每天做几次', 1, 0, '早晚各一次，在喂料后赶公猪逐栏查看。'],
  ['人员进场前的隔离与洗消', 2, 0, '随身物品熏蒸消毒，人员淋浴更衣，隔离期满再进生产区。'],
]

/**
 * The third row, index 2, becomes article 3 with 2034 visits, created 7 days ago; its cid of 3
 * picks the ventilation cover. Visits fall by 173 a row, so the twelfth row starts at 477 and a
 * table beyond 14 rows would go below zero.
 */
export const articles = defineState((world) =>
  ARTICLES.map(([title, cid, productId, ...paragraphs], index) => ({
    ...{ id: index + 1, title, cid, productId },
    cover: artwork(world, cycle(COVERS, cid - 1)),
    author: '青禾技术部',
    visit: 2380 - 173 * index,
    content: paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join(''),
    createTime: `${daysAgo(1 + 3 * index)} 09:30:00`,
    status: true,
  })),
)
