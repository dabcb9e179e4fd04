/*
 * Lists group-buying goods and describes single groups to their members or to people who open a
 * shared link. A request leads to an activity through its product, then to a group through the
 * record id, and `describeGroup` builds the answer from both and from the viewer's own order.
 * Groups live in the activities of the world, which orders change too. Under a lively world,
 * reading one's own share page can also add a neighbour to the group.
 */
import dayjs from 'dayjs'
import { formatDateTime } from '@/common/dates'
import { GroupStatus } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import type { GroupBuyGoods, GroupBuyShare } from '@/network/http/mall-api/promotions'
import type { Account } from '../../accounts/directory'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, is, times } from '../../core/helpers'
import type { World } from '../../core/world'
import { addMember } from '../orders/group-orders'
import { linesOf } from '../orders/order-record'
import { findOrder, orders, ordersOf } from '../orders/orders'
import { avatarPicture } from '../pictures/addresses'
import { mallPage } from '../shop/answers'
import { groupActivities, type GroupActivity } from '../shop/groups'
import { listed, products } from '../shop/products'

const NEIGHBOURS = ['邓州老王', '新野牧场', '社旗小赵']
/** Under `npm start` a neighbour joins a group whose buyer looks at it again after this long. */
const NEIGHBOUR_AFTER_MS = 30_000

/**
 * Prices come from the first SKU alone, while the quota adds up the group stock of them all: three
 * SKUs with 60 pieces each give 180.
 */
function groupGoods(world: World, { id, productId, buyCount }: GroupActivity): GroupBuyGoods {
  const { name, image, sales, skus } = byId(products(world), productId)
  return {
    ...{
      productId,
      buyCount,
      groupActivityId: id,
      productName: name,
      imageUrl: image,
      latestBuyCount: sales,
    },
    activePrice: skus[0]?.groupPrice,
    price: skus[0]?.price,
    quota: skus.reduce((sum, { groupStock = 0 }) => sum + groupStock, 0),
  }
}

/**
 * A missing, zero or non-numeric `merId` becomes undefined, so `is` gets the same value for each
 * of them.
 */
const goodsOf = (world: World, merId?: string) =>
  groupActivities(world)
    .filter(({ productId }) => is(byId(products(world), productId).merId, Number(merId) || undefined))
    .map((activity) => groupGoods(world, activity))

/**
 * The id may come from an order line or from a path, hence `sameId` instead of a strict
 * comparison.
 */
const activityOf = (world: World, productId: unknown) =>
  groupActivities(world).find((activity) => sameId(activity.productId, productId)) ?? refuse('拼团活动不存在')

/**
 * Without a viewer there is no own order, so the group must then be found among the activity's
 * groups or the request is refused.
 */
function describeGroup(
  world: World,
  activity: GroupActivity,
  recordId: unknown,
  viewer?: Account,
): GroupBuyShare {
  const { productId, buyCount, openGroups, fullGroups } = activity
  // The record id alone is not enough: the order must be paid and its first line must be the
  // activity's product, since a path can pair a record with another product.
  const own = (viewer ? ordersOf(world, viewer) : []).find(
    (order) =>
      order.paid &&
      sameId(order.groupBuyActivityRecord?.groupRecordId, recordId) &&
      linesOf(order)[0]?.productId === productId,
  )
  // The groups of the seeded orders are known only through those orders.
  const group =
    [...openGroups, ...fullGroups].find(({ id }) => sameId(id, recordId)) ??
    (own ? { members: ['我'], endsAt: dayjs().add(9, 'hour').valueOf() } : refuse('拼团记录不存在'))
  // The state kept on the viewer's order wins. Otherwise members are counted: two of three is
  // still gathering, three of three has succeeded.
  const recordStatus =
    own?.groupBuyRecordStatus ??
    (group.members.length < buyCount ? GroupStatus.Gathering : GroupStatus.Succeeded)
  // Places count from 1, which leaves id 0 free to mark an empty place in `groupBuyUserList`. That
  // list has `buyCount` entries, so two members of three give the ids 1, 2 and 0.
  const place = (groupNickname: string, index: number) => ({
    id: index + 1,
    groupNickname,
    groupAvatar: avatarPicture(world, index + 1),
    isLeader: index === 0,
  })
  return {
    orderNo: own?.orderNo,
    recordForShare: {
      ...groupGoods(world, activity),
      ...{ recordStatus, groupRecordId: Number(recordId), fictiStatus: 1, canBuyFlag: own ? 1 : 0 },
      buyingCountNum: buyCount,
      yetBuyingNum: group.members.length,
      endTime: formatDateTime(group.endsAt),
    },
    productDetailResponse: { productInfo: listed(world, byId(products(world), productId)) },
    groupBuyUserList: times(buyCount, (index) => group.members.map(place)[index] ?? { id: 0 }),
    groupBuyUserActivityDoneList: NEIGHBOURS.map(place),
  }
}

export default defineHandlers(({ mall }) => {
  mall.open.get('groupbuy/sku/product/list', ({ world, query }) => mallPage(goodsOf(world), query).list)
  mall.open.get('groupbuy/sku/merchant/product/page', ({ world, query }) =>
    mallPage(goodsOf(world, query.merId), query),
  )

  mall.get('groupbuy/sku/order/share/:orderNo', ({ world, account, params }) => {
    const order = findOrder(world, account, params.orderNo)
    const { groupRecordId } = order.groupBuyActivityRecord ?? refuse('该订单不是拼团订单')
    const activity = activityOf(world, linesOf(order)[0]?.productId)
    // Only an open group can gain a neighbour; a full one, or one known just through its order, is
    // not found here.
    const open = activity.openGroups.find(({ id }) => id === groupRecordId)
    // One request adds at most one neighbour, picked by the number of members so far: a group with
    // one member gets the second name. This comes before `describeGroup`, so the answer is built
    // after the joining.
    if (world.lively && open && dayjs().diff(order.createTime) > NEIGHBOUR_AFTER_MS)
      addMember(activity, open, NEIGHBOURS[open.members.length] ?? '', orders(world))
    return describeGroup(world, activity, groupRecordId, account)
  })

  // Open to visitors, so `account` may be absent. The path names the product and the record, and
  // no order is needed for a group that the activity lists.
  mall.open.get('groupbuy/sku/order/readshare/:gt/:pt/:rd', ({ world, account, params }) =>
    describeGroup(world, activityOf(world, params.pt), params.rd, account),
  )
})
