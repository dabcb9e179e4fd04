/*
 * Registers the raw material list and its edit form. Both are shared device kit pages, made to
 * serve silos by the `catalogue` prop.
 */
import { defineRoutes } from '@/runtime'
import { siloMaterials as catalogue } from './catalogue'

export default defineRoutes([
  {
    path: 'feed-silo/pages/unit-weight/list',
    title: '原料容重',
    page: () => import('@/device-kit/workbench/feed-types/FeedTypesPage.vue'),
    props: { catalogue },
  },
  {
    path: 'feed-silo/pages/unit-weight/edit',
    title: '原料容重-编辑',
    fromOutside: false,
    page: () => import('@/device-kit/workbench/feed-types/FeedTypeForm.vue'),
    props: { catalogue },
  },
])
