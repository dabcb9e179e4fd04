/*
 * Serves shop types, categories, search and customer service, and lets an account follow or leave
 * a shop. Search results pass through `shopCard`, which reads the same set of followed shops that
 * the two collect requests change, so a card shows the new state on the next search.
 */
import { defineHandlers } from '../../core/handlers'
import { byId, contains, isAmong } from '../../core/helpers'
import { mallPage, searchText, shopCard } from './answers'
import { customerOf } from './customers'
import { MERCHANT_CATEGORIES, MERCHANT_TYPES, merchants } from './merchants'

export default defineHandlers(({ mall }) => {
  mall.open.get('merchant/all/type/list', () => MERCHANT_TYPES)
  mall.open.get('merchant/all/category/list', () => MERCHANT_CATEGORIES)

  mall.open.get('merchant/search/list', ({ world, account, query }) => {
    // Name, type and category must all match. Cards are made after this filter, for every match
    // and not just for the page shown.
    const found = merchants(world).filter(
      ({ name, typeId, categoryId }) =>
        contains(name, searchText(query.keywords)) &&
        isAmong(typeId, query.typeIds) &&
        isAmong(categoryId, query.categoryIds),
    )
    return mallPage(
      found.map((shop) => shopCard(world, shop, account)),
      query,
    )
  })

  mall.open.get('merchant/customer/service/info/:id', ({ world, params }) => ({
    serviceType: 'phone',
    servicePhone: byId(merchants(world), params.id, '店铺不存在').phone,
  }))

  mall.post('collect/add/merchant/:id', ({ world, account, params }) => {
    // Stores the found shop's numeric id, not the text from the path. Following a shop twice
    // changes nothing.
    customerOf(world, account).followedShopIds.add(byId(merchants(world), params.id, '店铺不存在').id)
  })
  mall.post('collect/cancel/merchant/:id', ({ world, account, params }) => {
    // Without `Number` the text would match no entry. Leaving a shop that is not followed has no
    // effect.
    customerOf(world, account).followedShopIds.delete(Number(params.id))
  })
})
