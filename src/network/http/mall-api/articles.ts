import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { MallPage, MallPaging } from './types'

export interface Article {
  id: Id
  title: string
  author?: string
  createTime?: string
  /** How often it was read. */
  visit?: number
  cover?: string
  /** HTML. Lists leave it out. */
  content?: string
  /** The goods that it recommends; 0 for none. */
  productId?: number
}

export const getHotArticles = () => mallRequest.get<Article[]>('article/hot/list')
export const getArticleBanners = () => mallRequest.get<Article[]>('article/banner/list')
export const getArticleCategories = () => mallRequest.get<{ id: Id; name: string }[]>('article/category/list')
export const getArticles = (categoryId: Id, paging: MallPaging) =>
  mallRequest.get<MallPage<Article>>(apiPath`article/list/${categoryId}`, paging)
export const getArticle = (id: Id) => mallRequest.get<Article>(apiPath`article/info/${id}`)
