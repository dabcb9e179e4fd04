// The forms that correct a sow's newest event, by edit code.
import { laborResult, laborResultFilter, pregnancyResultFilter, type CodeTable } from '@/common/code-tables'
import { Dictionary } from '@/common/farm-codes'
import { farmApi } from '@/network/http/farm-api'
import type { BreedingEvent } from '@/network/http/farm-api/production/archive.types'
import type { ServiceValues } from '@/network/http/farm-api/production/breeding-events.types'
import { codesOf, type Field, type RecordFormOptions } from '@/record-kit'
import { sourceNamesOf, useServiceFields } from '../mating/services'
import { RESULTS } from '../pregnancy/pregnancy-rules'
import { LITTER } from './history'

export interface EventValues extends BreedingEvent, ServiceValues {
  pregnancyResultStr?: string
  laborResultStr?: string
}

type Key = keyof EventValues

interface EventForm extends Pick<RecordFormOptions<EventValues>, 'send'> {
  title: string
  /** The names of the event's choices, which travel with it. */
  namesOf?(event: BreedingEvent): Partial<EventValues>
  /** Starts the loads that its rows need. */
  useFields(): RecordFormOptions<EventValues>['fields']
}

const EAR_NUMBER: Field<EventValues> = { kind: 'readonly', key: 'earNumber', label: '母猪耳号' }
const SECTION = { kind: 'section' } as const
const OPERATOR = {
  key: 'operatorId',
  text: 'operatorName',
  label: '操作人员',
  required: '请选择操作人员',
} as const
const REMARK = { key: 'remark', label: '备注' } as const
const CLOSING: Field<EventValues>[] = [
  SECTION,
  { kind: 'operator', ...OPERATOR },
  { kind: 'textarea', ...REMARK },
]

const date = (key: Key, label: string, required: string): Field<EventValues> => ({
  kind: 'date',
  key,
  label,
  required,
  max: 'today',
})

const amount = (key: Key, label: string, required?: string): Field<EventValues> => ({
  kind: 'number',
  key,
  label,
  required,
  mask: { decimals: 2 },
})

export const EVENT_FORMS: CodeTable<EventForm> = {
  pz: {
    title: '配种信息编辑',
    namesOf: sourceNamesOf,
    useFields() {
      const serviceFields = useServiceFields()
      return (values) => [
        EAR_NUMBER,
        date('matingDate', '配种日期', '请选择配种日期'),
        {
          kind: 'dictionary',
          type: Dictionary.Breeds,
          key: 'piggyType',
          text: 'piggyTypeName',
          label: '仔猪品种',
          title: '品种',
        },
        SECTION,
        ...serviceFields(values),
        ...CLOSING,
      ]
    },
    send: farmApi.updatePigBreedingMating,
  },
  rj: {
    title: '妊检信息编辑',
    namesOf: (event) => ({ pregnancyResultStr: pregnancyResultFilter(event.pregnancyResult) }),
    useFields: () => () => [
      EAR_NUMBER,
      date('pregnancyDate', '妊检日期', '请选择妊娠日期'),
      {
        kind: 'select',
        key: 'pregnancyResult',
        text: 'pregnancyResultStr',
        label: '妊检结果',
        title: '妊娠结果',
        required: '请选择妊娠结果',
        options: RESULTS,
      },
      ...CLOSING,
    ],
    send: farmApi.updatePigBreedingInsemination,
  },
  fm: {
    title: '分娩信息编辑',
    namesOf: (event) => ({ laborResultStr: laborResultFilter(event.laborResult) }),
    useFields: () => () => [
      EAR_NUMBER,
      date('laborDate', '分娩日期', '请选择分娩日期'),
      {
        kind: 'select',
        key: 'laborResult',
        text: 'laborResultStr',
        label: '分娩状况',
        required: '请选择分娩状况',
        options: codesOf(laborResult),
      },
      SECTION,
      ...LITTER.map(({ key, label }) =>
        amount(key, label, key === 'healthyNumber' ? '请输入健仔数量' : undefined),
      ),
      ...CLOSING,
    ],
    send: farmApi.updatePigBreedingDelivery,
  },
  dn: {
    title: '断奶信息编辑',
    useFields: () => () => [
      EAR_NUMBER,
      date('weanedDate', '断奶日期', '请选择断奶日期'),
      amount('weanedNumber', '断奶仔数(头)', '请输入断奶仔猪数'),
      amount('weanedWeight', '断奶窝重(KG)'),
      SECTION,
      { kind: 'readonly', key: 'position', label: '断奶位置' },
      { kind: 'readonly', key: 'pigGroupName', label: '仔猪猪群' },
      { kind: 'readonly', ...OPERATOR },
      { kind: 'readonly', ...REMARK },
    ],
    send: farmApi.updatePigBreedingBreastfeed,
  },
}
