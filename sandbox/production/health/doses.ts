// The immunisations and treatments that the farm has recorded.
import { ImmuneObjectKind } from '@/common/farm-codes'
import type { Id } from '@/common/values'
import type { HealthForm } from '@/network/http/farm-api/production/health.types'
import { cycle, daysAgo, times } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { presentPigs } from '../herd/views'
import { warehouse } from '../supplies/supplies-store'

export const MANAGE = { immunisation: 1, treatment: 2 }

export type Dose = HealthForm & { id: number; createBy: Id }

export const doses = defineFarmState((herd, call): Dose[] => {
  const { articles, batches } = warehouse(call)
  const [group, pig] = [herd.groups[0], presentPigs(herd)[0]]
  // At most one house, one group and one pig, each left out when the herd has none. An empty herd
  // gives an empty list, and with it no doses.
  const objects = [
    ...herd.houses.slice(0, 1).map(({ id }) => ({ kind: ImmuneObjectKind.Houses, locationId: [id] })),
    ...(group
      ? [{ kind: ImmuneObjectKind.Groups, locationId: [group.pigHouseId], pigGroupId: [group.id] }]
      : []),
    ...(pig
      ? [{ kind: ImmuneObjectKind.BreedingPigs, locationId: [pig.state.pigHouseId], pigBreedingId: [pig.id] }]
      : []),
  ]
  const ofType = (wanted: string) => articles.filter(({ type }) => type === wanted)

  // Goes round the objects twice. Three objects make six passes, and each pass yields an
  // immunisation and a treatment, so twelve records.
  return times(objects.length * 2, (index) => {
    // The kind is split off because the two records store it under different keys, `immuneObject`
    // and `preventionCureObject`, while the ids are the same for both.
    const { kind, ...ids } = cycle(objects, index)
    const [vaccine, medicine] = [cycle(ofType('疫苗'), index), cycle(ofType('兽药'), index)]
    const userId = cycle([1, 3], index)
    // The empty lists come first so that `ids` can overwrite them, and readers find an array in
    // either field. Adding `manageType` sets the pair a day apart: pass 2 gives an immunisation 9
    // days ago and a treatment 10 days ago.
    const given = (manageType: number, doseUnit: string) => ({
      ...{ pigGroupId: [], pigBreedingId: [] },
      ...ids,
      id: herd.nextId(),
      manageType,
      doseUnit,
      createBy: userId,
      operatorId: userId,
      registrationTime: daysAgo(index * 4 + manageType),
      totalConsumption: cycle([6, 4, 1], index),
    })
    // `vaccineId` holds the id of a batch, whereas `medicineId` holds that of an article;
    // `goodsOf` in the handlers relies on this difference.
    return [
      {
        ...given(MANAGE.immunisation, vaccine.unit),
        immuneObject: kind,
        immuneType: cycle(['普免', '跟胎免疫'], index),
        immuneItem: vaccine.name.replace(/灭?活疫苗/, ''),
        immuneMode: '肌肉注射',
        vaccineId: batches.find(({ suppliesId }) => suppliesId === vaccine.id)?.id,
      },
      {
        ...given(MANAGE.treatment, medicine.unit),
        preventionCureObject: kind,
        preventionCureDisease: cycle(['细菌性腹泻', '支原体肺炎'], index),
        preventionCureSymptom: cycle(['拉稀、采食下降', '咳嗽、气喘'], index),
        medicineMode: cycle(['饮水', '肌肉注射'], index),
        medicineId: medicine.id,
      },
    ]
  }).flat()
})
