/*
 * Holds the script of the production tour as plain data: four chapters, each an ordered run of
 * steps that pair a page with a bubble's text. The tour finds a chapter by its place in the array,
 * counted from 1, and a step by its id within that chapter. The order written here is therefore
 * the order the user walks, and an id must not occur twice in one chapter.
 */
import { HOME_PAGE, type PagePath } from '@/runtime'
import { PRODUCTION_HOME } from './open-production-tour'

export interface ChapterStep {
  /**
   * A remembered step is looked up again by this id, so after a rename it is no longer found and
   * the tour restarts at chapter 1.
   */
  id: string
  /** The page that the step is shown on. */
  url: PagePath
  text: string
  target?: string
  side?: 'bottom'
}

export interface Chapter {
  title: string
  /**
   * The tuple type demands a first step, so a chapter that exists can be started without checking
   * for an empty list.
   */
  steps: [ChapterStep, ...ChapterStep[]]
}

const ORGANISATION = '/mine/pages/org/index'
/**
 * Steps 3-2 and 3-3 share this page, so going from one to the other moves the bubble without
 * relaunching.
 */
const PIG_ENTRY = '/production/pages/workbench/pig_entry/index'
const PARAMETERS = '/production/pages/workbench/params_set/index'

// prettier-ignore
export const CHAPTERS: Chapter[] = [
  {
    title: '章节1：猪场及栋舍配置',
    steps: [
      { id: 'tour-step-1-1', url: PRODUCTION_HOME, target: 'vTabs0', text: '待办任务、存栏汇总、分娩汇总、生产汇总等日常数据记录' },
      { id: 'tour-step-1-2', url: PRODUCTION_HOME, target: 'vTabs1', text: '种猪、哺乳仔猪、保育仔猪、肥猪、财务、栋舍、综合信息管理' },
      { id: 'tour-step-1-3', url: PRODUCTION_HOME, target: 'vTabs2', text: '生产日报、生产月报、生产统计等数据汇总分析' },
      { id: 'tour-step-1-4', url: HOME_PAGE, text: '点击进入“组织管理”菜单，系统已默认为您创建猪场，请编辑修改猪场场地信息(尤其是猪场类型)' },
      { id: 'tour-step-1-5', url: ORGANISATION, text: '点击进入场地管理，该菜单可新增或者编辑猪场。' },
      { id: 'tour-step-1-6', url: PRODUCTION_HOME, text: '点击进入栋舍管理，新增栋舍。' },
      { id: 'tour-step-1-7', url: '/production/pages/workbench/house_manage/index', side: 'bottom', text: '点击新增栋舍，添加栋舍信息(注意栋舍类型)。' },
    ],
  },
  {
    title: '章节2：账号及权限配置',
    steps: [
      { id: 'tour-step-2-1', url: ORGANISATION, text: '点击进入角色权限菜单，该菜单可新增或者编辑角色，点击“保存”按钮创建成功。' },
      { id: 'tour-step-2-2', url: '/mine/pages/role/index', side: 'bottom', text: '点击“新增角色”或者点击列表项管理用户角色' },
      { id: 'tour-step-2-3', url: ORGANISATION, text: '点击进入公司员工菜单，新增或者编辑公司员工。' },
      { id: 'tour-step-2-4', url: '/mine/pages/person/index', text: '点击“新增”按钮填写公司员工信息(注意员工关联的权限及关联猪场)。' },
    ],
  },
  {
    title: '章节3：种猪数据导入',
    steps: [
      { id: 'tour-step-3-1', url: PRODUCTION_HOME, text: '点击种猪进场，可设置种猪的批量导入进场或者单只进场' },
      { id: 'tour-step-3-2', url: PIG_ENTRY, text: '点击“新增”按钮，种猪即可单只进场。' },
      { id: 'tour-step-3-3', url: PIG_ENTRY, text: '点击“批量新增”按钮，种猪即可批量进场。' },
    ],
  },
  {
    title: '章节4：预警参数配置',
    steps: [
      { id: 'tour-step-4-1', url: PRODUCTION_HOME, text: '点击进入参数配置，添加或者编辑生产预警、免疫预警、种猪淘汰预警、生产配置。' },
      { id: 'tour-step-4-2', url: PARAMETERS, text: 'Halvessa已为您预设多种常见生产预警提示，可按照场地实际情况修改。' },
      { id: 'tour-step-4-3', url: PARAMETERS, text: '免疫预警及淘汰预警用户可根据猪场生产情况点击“新增”按钮后自定义添加。' },
    ],
  },
]
