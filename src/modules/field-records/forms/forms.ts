/*
 * Describes six add forms as plain data: each entry of `FORMS` has a title and its rows in order,
 * and may add starting values or a detail card. The row builders decide which record field a row
 * edits and whose rule it declares, so a Chinese label alone doesn't tell what is stored.
 * `checkedBy` picks the last row that declares a field to show its error, so moving a row can move
 * an error.
 */
import { CAR_TYPES } from '../car-types'
import {
  choice,
  count,
  counts,
  date,
  operator,
  PHOTOS,
  REMARK,
  sow,
  starred,
  type FieldValues,
  type Row,
} from './rows'

/** A part of a detail card. It shows its fixed `text`; the one without a text is typed into. */
interface DetailCell {
  label: string
  text?: string
  /** Takes the whole line, not half of it. */
  wide?: boolean
  arrow?: boolean
}

export interface Details {
  title: string
  cells: DetailCell[]
}

export interface FieldForm {
  title: string
  rows: Row[]
  /**
   * Only the cleaning form uses this: its `cleanNum` starts at '1'.
   */
  initial?: Partial<FieldValues>
  details?: Details
}

const unknown = (label: string): DetailCell => ({ label, text: '-' })
/**
 * The default text is a prompt. The vaccine name passes '-' instead, but keeps the full line and
 * the arrow.
 */
const dropDown = (label: string, text = '请选择'): DetailCell => ({ label, text, wide: true, arrow: true })

/**
 * In `purchase` three count rows share `transferNumber`, so `checkedBy` puts its error under the
 * last, 供应商名称, and that of the `In` sow under 仓库名称. In `cleaning` the `cleanNum` row is the last
 * to declare `transferNumber`, so it shows that field's error though it edits another.
 */
export const FORMS = {
  purchase: {
    title: '寄养',
    rows: [
      ...starred(
        sow('猪场名称', 'Out'),
        ...counts('单据编号', '采购金额'),
        date('入库日期'),
        sow('采购订单', 'In'),
        count('供应商名称'),
        sow('仓库名称', 'In'),
      ),
      operator(),
      REMARK,
      PHOTOS,
    ],
  },
  death: {
    title: '新增猪只死亡记录',
    rows: [
      date('死亡日期'),
      ...counts(
        '用户名称',
        '死亡类型',
        '死亡原因',
        '处理方式',
        '是否投保',
        '保险单号',
        '死亡头数(头)',
        '死亡重量(kg)',
      ),
      operator('防疫耳标号'),
      REMARK,
      PHOTOS,
    ],
  },
  immuneItem: {
    title: '新增免疫项目',
    rows: [
      ...starred(
        sow('猪场名称', 'Out'),
        sow('猪只类型', 'Out'),
        ...counts('免疫项目名称', '饲养天数'),
        { kind: 'tick', key: 'planFlag', label: '计划标识' },
        { kind: 'tick', key: 'openFlag', label: '启用标识' },
      ),
      REMARK,
    ],
    details: {
      title: '免疫项目对应疫苗明细',
      cells: [
        dropDown('疫苗名称', '-'),
        unknown('物品编码'),
        unknown('规格'),
        unknown('计量单位'),
        { label: '用量' },
        dropDown('免疫方式'),
      ],
    },
  },
  immunePlan: {
    title: '新增猪只免疫计划',
    rows: [...starred(sow('养殖场名称', 'Out', { bare: true }), date('日期')), operator()],
    details: {
      title: '免疫计划明细',
      cells: [
        dropDown('养户名称'),
        unknown('批次编号'),
        { label: '舍栏', text: '请选择' },
        unknown('猪只类型'),
        unknown('当前存栏数'),
        dropDown('计划免疫时间'),
        dropDown('免疫项目类型'),
        { label: '备注', wide: true },
      ],
    },
  },
  vehicle: {
    title: '新增车辆信息维护',
    rows: [
      date('登记日期'),
      operator(),
      choice('车辆属性', 'carStatus', ['临时', '常用']),
      choice('车辆分类', 'carClassify', ['内部', '外部']),
      choice('车辆属性', 'carType', CAR_TYPES),
      ...counts('车牌号', '车辆所有人', '所有人证件'),
      REMARK,
      PHOTOS,
    ],
  },
  cleaning: {
    title: '新增清洗合格证',
    initial: { cleanNum: '1' },
    rows: [
      date('登记日期'),
      operator(),
      count('消洗中心', { arrow: true }),
      { kind: 'fixed', label: '处理方式', text: '清洗' },
      count('车牌号', { arrow: true }),
      { kind: 'fixed', label: '车辆分类' },
      { kind: 'fixed', label: '车辆类型' },
      ...counts('司机姓名', '身份证号'),
      choice('合格证状态', 'carStatus', ['合格', '不合格']),
      { kind: 'fixed', label: '合格证状态' },
      { kind: 'count', key: 'cleanNum', label: '清洗次数', declares: 'transferNumber' },
      REMARK,
      PHOTOS,
    ],
  },
} satisfies Record<string, FieldForm>
