/*
 * Serves the articles of a world: short lists from the head of the stored order, the categories,
 * one category page by page, and a single article. The lists and the single article read the same
 * state.
 */
import { sameId } from '@/common/values'
import { defineHandlers } from '../../core/handlers'
import { byId } from '../../core/helpers'
import { mallPage } from '../shop/answers'
import { ARTICLE_CATEGORIES, articles } from './articles'

export default defineHandlers(({ mall }) => {
  mall.open.get('article/hot/list', ({ world }) => articles(world).slice(0, 8))
  mall.open.get('article/banner/list', ({ world }) => articles(world).slice(0, 3))
  mall.open.get('article/category/list', () => ARTICLE_CATEGORIES)
  mall.open.get('article/list/:cid', ({ world, params, query }) =>
    mallPage(
      articles(world).filter(({ cid }) => sameId(cid, params.cid)),
      query,
    ),
  )
  mall.open.get('article/info/:id', ({ world, params }) => {
    const article = byId(articles(world), params.id, '文章不存在')
    // Counts the visit on the article found in the state, before it is returned.
    article.visit++
    return article
  })
})
