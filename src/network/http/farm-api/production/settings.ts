import { deleteAt, get, post, put, putAt } from '../operations'
import type { Page } from '../types'
import type {
  FarmProductionConfig,
  ImmuneItem,
  ImmuneWarningRule,
  PigBreedingEliminationRule,
  ProductionTip,
} from './settings.types'

export default {
  /** The farm's production warning thresholds (days); rows in `list`. Sends `page`, `size`. */
  getProductionWarningList: get<Page<ProductionTip>>('/admin/production-tips'),
  /**
   * Switch one warning on or off, or change its days (1 to 999). Sends `id` and either `status` (1 on, 2
   * off) or `days`.
   */
  updateProductionWarning: putAt('/admin/production-tips/'),
  /** The farm's production parameters (days). Sends `page`, `size`. */
  getProductionConfigList: get<Page<FarmProductionConfig>>('/admin/farm_production_config'),
  /**
   * Change one production parameter (1 to 999999999 days). Sends the listed record with the new `days`,
   * without `updateTime`.
   */
  updateProductionConfig: putAt('/admin/farm_production_config/'),
  /** Page of immunisation programmes. Sends `pageNum`, `pageSize`, `immuneType`, `immuneProgramId`. */
  getImmuneWarningList: get<Page<ImmuneWarningRule>>('/api/immune_program_configuration/page'),
  /**
   * Create an immunisation programme. Sends `mode`, `programName`, `immuneItemId`, `immuneItemName`,
   * `immuneType`, `immuneTypeName`, `immuneCondition`, `immuneConditionName`, `value`, `remark`.
   */
  addImmuneWarning: post('/admin/immune_program_configuration/add'),
  /**
   * Save an immunisation programme or switch it on or off. Sends the programme record (edited, or with
   * `status` 1 on or 2 off).
   */
  updateImmuneWarning: put('/admin/immune_program_configuration/update'),
  /** Delete an immunisation programme. */
  delImmuneWarning: deleteAt('/admin/immune_program_configuration/delete/'),
  /** Immunisation items for the programme form (rows in `rows`: `itemName`, `id`). */
  getImmuneItem: get<Page<ImmuneItem>>('/admin/immune_item/page'),
  /** Page of breeding-pig culling rules. Sends `pageNum`, `pageSize`, `type`. */
  getPigBreedingEliminationList: get<Page<PigBreedingEliminationRule>>('/admin/pig_elimination_warning/page'),
  /** Create a culling rule. Sends `type`, `value`, `remark`. */
  addPigBreeding: post('/admin/pig_elimination_warning/add'),
  /**
   * Save a culling rule or switch it on or off. Sends `id`, `type`, `value`, `remark`, or the listed rule
   * with `status` 1 on or 2 off.
   */
  updatePigBreedingElimination: put('/admin/pig_elimination_warning/update'),
  /** Delete a culling rule. */
  delPigBreedingElimination: deleteAt('/admin/pig_elimination_warning/delete/'),
}
