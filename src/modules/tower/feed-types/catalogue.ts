import { orDash, parseJson } from '@/common/values'
import { permits } from '@/device-kit/family'
import type { FeedTypeCatalogue } from '@/device-kit/workbench/feed-types/catalogue'
import { farmApi } from '@/network/http/farm-api'
import type { FeedType } from '@/network/http/farm-api/tower/workbench.types'
import { showNotice, showToast, type Query } from '@/runtime'
import { feedTypePicker } from './picker'

const editedType = (query: Query) => parseJson<Partial<FeedType>>(query.data) ?? {}

/** Towers and tower pro share their feed types. `type` only says whose permission guards the changes. */
export const towerFeedTypes: FeedTypeCatalogue = {
  title: '饲料品类管理',
  noun: '饲料',
  densityNoun: '密度',
  densityText: ({ densityString }) => `${orDash(densityString)}kg/m3`,
  permitsChange: ({ type }) =>
    permits({ codePrefix: !type || type === 'tower' ? 'tower_' : 'sk_tower_' }, 'feed_density'),
  isPicker: ({ enableSelect }) => !!enableSelect,
  picker: feedTypePicker,

  list: farmApi.getFeedTypes,
  history: farmApi.getRecordList,
  remove: farmApi.doDeleteFeedType,
  deleteQuestion: '确认删除?',
  deletedText: '操作成功',

  form: {
    path: '/tower/pages/feed-manager/feed-edit',
    queryOf: (type) => ({ data: type }),
    draftOf(query) {
      const { id, name, densityString } = editedType(query)
      return { id, name: name ?? '', density: densityString ?? '' }
    },
    addTitle: '新增',
    densityLabel: '饲料密度（kg/㎥）',
    historyTitle: '密度更新记录:',
    save: ({ name, density }, query) =>
      farmApi.doSaveFeedType({ ...editedType(query), name, density, densityString: density }),
    report: ({ isOk, msg }) => (isOk ? showToast('操作成功！') : showNotice('提示', msg)),
  },
}
