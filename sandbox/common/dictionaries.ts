import {
  approachType,
  immuneTargets,
  leaveType,
  suppliesSubTypes,
  type CodeTable,
} from '@/common/code-tables'

/** The platform's dictionaries by type, each value with its label. */
export const DICTIONARIES: Record<string, CodeTable> = {
  elimination_warning_type: {
    1: '母猪胎次',
    2: '累计返情',
    3: '累计流产',
    4: '累计空怀',
    5: '最近一胎活仔数',
    6: '断奶后未配种',
    7: '后备母猪未配种',
    8: '母猪日龄',
    9: '公猪日龄',
  },
  materials_receipt_type: suppliesSubTypes,
  immune_type: immuneTargets,
  financial_income_expenditure_type: { 0: '收入', 1: '支出' },
  financial_unit: { 1: '公斤', 2: '吨', 3: '头', 4: '袋', 5: '瓶', 6: '盒', 7: '度', 8: '次' },
  breeding_pig_breed: { 1: '大白', 2: '长白', 3: '杜洛克', 4: '长大二元', 5: '皮特兰' },
  pig_child_in_type: approachType,
  pig_child_out_type: leaveType,
  pig_child_out_death_causes: { 1: '压死', 2: '腹泻', 3: '弱仔', 4: '呼吸道疾病', 5: '外伤', 6: '其他' },
  pig_prenatal_feeding_strategy: { 1: '产前标准饲喂', 2: '按背膘饲喂' },
  pig_postpartum_feeding_strategy: { 1: '自由采食', 2: '按日龄饲喂' },
  back_fat_value: { 1: '过瘦', 2: '偏瘦', 3: '适中', 4: '偏肥', 5: '过肥' },
}
