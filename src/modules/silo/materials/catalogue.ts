/*
 * Fits the shared feed type pages to the raw materials of silos: list, history, deletion and edit
 * form. The form's draft keeps the density as text in kg/m³; `approve` is where it is checked, and
 * `save` converts it to a number without checking again.
 */
import type { FeedTypeCatalogue, FeedTypeDraft } from '@/device-kit/workbench/feed-types/catalogue'
import { farmApi } from '@/network/http/farm-api'
import { showConfirm, showNotice, showToast, type Query } from '@/runtime'
import { densityOf, materialPicker, PICK_SCENE } from './picker'

/**
 * Returns the first problem, or undefined when there is none. The empty check must precede the
 * numeric ones: `Number('')` is 0, so an empty field would otherwise be called incorrect instead
 * of missing.
 */
function problemOf({ name, density }: FeedTypeDraft) {
  if (!name.trim()) return '请输入原料名称'
  if (!density) return '请输入原料容重'
  if (Number.isNaN(Number(density))) return '原料容重格式错误'
  if (Number(density) <= 0) return '请输入正确的原料容重'
}

/**
 * The text `10` and the number 10 both match; a missing scene becomes NaN, which equals nothing.
 */
const isPicker = ({ scene }: Query) => Number(scene) === PICK_SCENE

export const siloMaterials: FeedTypeCatalogue = {
  title: '原料品类管理',
  noun: '原料',
  densityNoun: '容重',
  densityText: (material) => `${densityOf(material)}kg/m³`,
  isPicker,
  picker: materialPicker,

  list: farmApi.getGranaryFeedTypes,
  history: farmApi.getGranaryFeedTypeHistory,
  remove: farmApi.doGranaryFeedTypeDel,
  deleteQuestion: '确认删除？',

  form: {
    path: '/feed-silo/pages/unit-weight/edit',
    // The form receives the converted density: a record's 650000 arrives as 650, and 650 is also
    // what saving sends.
    queryOf: (material) => ({ id: material.id, name: material.name, density: densityOf(material) }),
    // An empty id becomes undefined, which marks a new material and spares it the question about
    // overwriting.
    draftOf: ({ id, name = '', density = '' }) => ({ id: id || undefined, name, density }),
    addTitle: '添加',
    densityLabel: '原料容重（kg/m³）',
    historyTitle: '容重更新记录：',
    async approve(draft) {
      const problem = problemOf(draft)
      if (problem) await showNotice('提示', problem)
      return !problem && (!draft.id || showConfirm('提示', '是否确认修改筒仓容重，数据覆盖'))
    },
    save: ({ id, name, density }) => farmApi.doGranaryFeedTypeSave({ id, name, density: Number(density) }),
    report: ({ msg }) => showToast(msg),
  },
}
