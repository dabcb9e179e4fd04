/*
 * Serves the home grid and the module menus, and saves which modules an account shows and in what
 * order. The subscription from subscriptionOf is shared state: the two saving routes assign a new
 * list to it, and the reading routes follow that list. Sent ids pass through idsOf before they are
 * stored.
 */
import type { Id } from '@/common/values'
import type { HomeModuleRecord, ModuleNode, OrderedModule } from '@/network/http/farm-api/shell/menus'
import { defineHandlers, refuse } from '../core/handlers'
import { byId } from '../core/helpers'
import { figuresOf, MODULES, subscriptionOf } from './modules'

/**
 * Takes the id from the module itself, so the stored list holds numbers even if the request sent
 * strings; includes would not match the two.
 */
const idsOf = (sent: Id[]) => (sent.length ? sent.map((id) => byId(MODULES, id).id) : refuse('模块不能为空'))

export default defineHandlers(({ farm }) => {
  farm.get('/api/menu/my-sub-menu', ({ world, account, farmId }): HomeModuleRecord[] => {
    const { subscribed, granted } = subscriptionOf(world, account)
    const figures = figuresOf(world, farmId)
    // The set puts subscribed modules first, in their saved order, then the rest as in MODULES.
    // For 33, 11, 112, 1 the grid goes on with 114, 118, 22, 116, 101.
    return [...new Set([...subscribed, ...MODULES.map(({ id }) => id)])].map((id) => ({
      id,
      menuTypeName: byId(MODULES, id).name,
      subIf: subscribed.includes(id),
      proPermission: Number(granted.includes(id)),
      ...figures[id],
    }))
  })

  farm.get('/api/menu/group/my-sub-menu', ({ world, account }): ModuleNode[] => {
    const { subscribed } = subscriptionOf(world, account)
    const modules = (...ids: number[]) =>
      ids.map((id) => ({
        id: String(id),
        name: byId(MODULES, id).name,
        ext: { id, subIf: subscribed.includes(id) },
      }))
    return [
      { id: 'FARM', name: '智慧猪场', children: modules(1, 33) },
      { id: 'OTHER', name: '其他', children: modules(116) },
      { id: 'IOT', name: 'IOT智能设备', children: modules(11, 114, 112, 118, 22) },
      {
        id: 'SERVICE',
        name: '运维服务',
        children: [{ id: 'SET_UP', name: '安装调试', children: modules(101) }],
      },
    ]
  })

  farm.put<Id[]>('/api/menu/change-sub-menu', ({ world, account, body }) => {
    const subscription = subscriptionOf(world, account)
    const ids = idsOf(body)
    // Modules that stay keep their places and new ones follow in the order sent: 33, 11, 1 with 1,
    // 22, 33 sent becomes 33, 1, 22.
    subscription.subscribed = [
      ...new Set([...subscription.subscribed.filter((id) => ids.includes(id)), ...ids]),
    ]
  })

  farm.get('/api/menu/orderList', ({ world, account }): OrderedModule[] =>
    subscriptionOf(world, account).subscribed.map((typeId) => {
      const { name, key } = byId(MODULES, typeId)
      return { typeId, menuTypeName: name, menuTypeKey: key }
    }),
  )

  farm.post<Id[]>('/api/menu/saveOrderNum', ({ world, account, body }) => {
    subscriptionOf(world, account).subscribed = idsOf(body)
  })
})
