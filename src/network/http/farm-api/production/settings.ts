import type { Id } from '@/common/values'
import { adding, deleteAt, get, post, put, putAt } from '../operations'
import type { Page, PageAndSize, Paging } from '../types'
import type {
  CullingRuleForm,
  FarmProductionConfig,
  ImmuneItem,
  ImmuneWarningRule,
  NewRule,
  PigBreedingEliminationRule,
  ProductionTip,
  Switchable,
} from './settings.types'

export default {
  /** The farm's production warning thresholds (days); rows in `list`. */
  getProductionWarningList: get<Page<ProductionTip>, PageAndSize>('/admin/production-tips'),
  /**
   * Switch one warning on or off, or change its days (1 to 999). Sends `id` and either `status` (1 on, 2
   * off) or `days`.
   */
  updateProductionWarning: putAt<unknown, Switchable | Pick<ProductionTip, 'id' | 'days'>>(
    '/admin/production-tips/',
  ),
  /** The farm's production parameters (days). */
  getProductionConfigList: get<Page<FarmProductionConfig>, PageAndSize>('/admin/farm_production_config'),
  /**
   * Change one production parameter (1 to 999999999 days). Sends the listed record with the new `days`,
   * without `updateTime`.
   */
  updateProductionConfig: putAt<unknown, FarmProductionConfig>('/admin/farm_production_config/'),
  /** Page of immunisation programmes. */
  getImmuneWarningList: get<Page<ImmuneWarningRule>, Paging & { immuneType?: Id; immuneProgramId?: Id }>(
    '/api/immune_program_configuration/page',
  ),
  /** Create an immunisation programme. */
  addImmuneWarning: post<unknown, NewRule<ImmuneWarningRule>>('/admin/immune_program_configuration/add'),
  /** Save an immunisation programme. With `mode` 2 it adds a new immunisation item. */
  updateImmuneWarning: adding.put<unknown, NewRule<ImmuneWarningRule> & Partial<Switchable>>(
    '/admin/immune_program_configuration/update',
  ),
  /** Switch an immunisation programme on (`status` 1) or off (2). Sends the whole record. */
  switchImmuneWarning: put<unknown, ImmuneWarningRule>('/admin/immune_program_configuration/update'),
  /** Delete an immunisation programme. */
  delImmuneWarning: deleteAt('/admin/immune_program_configuration/delete/'),
  /** Immunisation items for the programme form (rows in `rows`: `itemName`, `id`). */
  getImmuneItem: get<Page<ImmuneItem>>('/admin/immune_item/page'),
  /** Page of breeding-pig culling rules. */
  getPigBreedingEliminationList: get<Page<PigBreedingEliminationRule>, Paging & { type?: Id }>(
    '/admin/pig_elimination_warning/page',
  ),
  /** Create a culling rule. */
  addPigBreeding: post<unknown, CullingRuleForm>('/admin/pig_elimination_warning/add'),
  /**
   * Save a culling rule or switch it on or off. Sends `id`, `type`, `value`, `remark`, or the listed rule
   * with `status` 1 on or 2 off.
   */
  updatePigBreedingElimination: put<unknown, CullingRuleForm & { id: Id; status?: number }>(
    '/admin/pig_elimination_warning/update',
  ),
  /** Delete a culling rule. */
  delPigBreedingElimination: deleteAt('/admin/pig_elimination_warning/delete/'),
}
