import type { Field, RowField } from './fields'

/** Where a record keeps a house's id and name, and the id and code of a pen in it. */
export type PlaceKeys<Values> = Record<'house' | 'houseName' | 'pen' | 'penCode', keyof Values & string>

export interface PlaceRows {
  house?: Partial<RowField<'house', never>>
  pen?: Partial<RowField<'pen', never>>
}

/** The rows "转入栋舍" and "转入栏位", with whatever `rows` overrules. Another house empties the pen. */
export function placeFields<Values>(
  values: Values,
  { house, houseName, pen, penCode }: PlaceKeys<NoInfer<Values>>,
  rows: PlaceRows = {},
): [house: Field<Values>, pen: Field<Values>] {
  return [
    {
      kind: 'house',
      label: '转入栋舍',
      title: '转入栋舍',
      ...rows.house,
      key: house,
      text: houseName,
      clears: [pen, penCode],
    },
    {
      kind: 'pen',
      label: '转入栏位',
      house: values[house],
      houseName: values[houseName],
      ...rows.pen,
      key: pen,
      text: penCode,
    },
  ]
}
