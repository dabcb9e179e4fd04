// A mating has up to three services, each by a semen batch or by a boar.
import { breedingPatternFilter, breedingPatterns, lookUp, type Option } from '@/common/code-tables'
import { Dictionary } from '@/common/farm-codes'
import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type {
  Mating,
  MatingChoices,
  Services,
  ServiceValues,
} from '@/network/http/farm-api/production/breeding-events.types'
import type { Line } from '@/page-kit'
import { codesOf, usePageList, type Field, type Fields } from '@/record-kit'

const INSEMINATION = 1

const SERVICES = [
  { name: '首配', method: 'type', source: 'boarId', sourceName: 'boarEarNumber' },
  { name: '二配', method: 'secondType', source: 'secondBoarId', sourceName: 'secondBoarEarNumber' },
  { name: '三配', method: 'thirdType', source: 'thirdBoarId', sourceName: 'thirdBoarEarNumber' },
] as const

/** Takes out a service that was chosen by mistake, or did not take place after all. */
const NO_SERVICE: Option<Id> = { value: '', label: '清除' }

const EITHER_SOURCE = '公猪/猪精'
const sourceKind = (method: unknown) => lookUp({ 1: '猪精', 2: '公猪' }, method)

export const PIGLET_BREED: Field<MatingChoices> = {
  kind: 'dictionary',
  type: Dictionary.Breeds,
  key: 'piggyType',
  text: 'piggyTypeStr',
  label: '仔猪品种',
}

type RecordedServices = Services & Pick<Mating, (typeof SERVICES)[number]['sourceName']>

/** A recorded mating's sources under the names that a form shows. */
export const sourceNamesOf = (mating: RecordedServices): ServiceValues =>
  Object.fromEntries(SERVICES.map(({ source, sourceName }) => [`${source}Str`, mating[sourceName]]))

/** `unknownSource` names the source of a service that has no method. */
export const serviceLines = (mating: RecordedServices, unknownSource = EITHER_SOURCE): Line[] =>
  SERVICES.flatMap(({ name, method, sourceName }): Line[] => [
    [`${name}方式`, breedingPatternFilter(mating[method])],
    [name + (sourceKind(mating[method]) ?? unknownSource), mating[sourceName]],
  ])

/** Loads the boars and the semen batches, and returns the function that gives a record's service rows. */
export function useServiceFields() {
  const boars = usePageList(
    'boars',
    () => farmApi.getPigBreedingBoarList(),
    ({ id, earNumber }): Option<Id> => ({ value: id, label: earNumber }),
  )
  const batches = usePageList(
    'semen',
    () => farmApi.getPigSemenCollectionList(),
    ({ id, batchNo }): Option<Id> => ({ value: id, label: batchNo }),
  )

  /** With `fixedRows` a source row is drawn always, not only once its method is chosen. */
  return (values: ServiceValues, { fixedRows = false } = {}): Fields<ServiceValues> =>
    SERVICES.flatMap(({ name, method, source }): Fields<ServiceValues> => {
      const sourceText = `${source}Str` as const
      const { [method]: present } = values
      const kind = sourceKind(present)
      return [
        {
          kind: 'select',
          key: method,
          text: `${method}Str`,
          label: `${name}方式`,
          title: '配种方式',
          options: [...codesOf(breedingPatterns), ...(kind ? [NO_SERVICE] : [])],
          beneath: [source, sourceText],
          onSet() {
            if (!values[method]) values[`${method}Str`] = ''
          },
        },
        (kind || fixedRows) && {
          kind: 'radio',
          key: source,
          text: sourceText,
          label: name + (fixedRows ? EITHER_SOURCE : kind),
          options: sameId(present, INSEMINATION) ? batches.value : boars.value,
          blocked: !kind && `请选择${name}方式`,
        },
      ]
    })
}
