/*
 * Registers the community's pages by path. Only the first is a tab; several of the others are
 * opened through links.ts, so a path changed here must change there too.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/discover_index/index',
    title: '逛逛',
    tab: true,
    quit: true,
    // The import runs only when `page` is called, so a page's code need not be loaded before it is
    // wanted.
    page: () => import('./CommunityPage.vue'),
  },
  {
    path: 'mall/pages/discover/discover_release/index',
    title: '内容发布',
    page: () => import('./editor/NoteEditorPage.vue'),
  },
  {
    path: 'mall/pages/discover/discover_details/index',
    title: '内容详情',
    page: () => import('./note/NotePage.vue'),
  },
  {
    path: 'mall/pages/discover/discover_user/index',
    title: '个人主页',
    page: () => import('./people/PersonalPage.vue'),
  },
  {
    path: 'mall/pages/discover/discover_follow/index',
    title: '我的关注',
    page: () => import('./people/FollowListPage.vue'),
  },
  {
    path: 'mall/pages/discover/discover_note_topic/index',
    title: '话题',
    page: () => import('./feeds/TopicPage.vue'),
  },
  {
    path: 'mall/pages/discover/discover_search_list/index',
    title: '搜索页面',
    page: () => import('./feeds/NoteSearchPage.vue'),
  },
  {
    path: 'mall/pages/discover/discover_video/appVideo/index',
    title: '逛逛短视频',
    page: () => import('./video/VideoFeedPage.vue'),
  },
])
