/*
 * Holds, for each `Choice` number, how candidates are fetched and how they become choices. `load`
 * asks the platform for one page of rows, and `entriesOf` turns a row into `Chosen` values of one
 * shape, whatever fields the row came with. Grouped kinds go through `placesOf` and offer a
 * company's children; the others offer one entry per row. Drivers and plates also take company ids
 * from the query for their requests.
 */
import type { CodeTable } from '@/common/code-tables'
import { farmApi } from '@/network/http/farm-api'
import type {
  LogisticsEmployee,
  LogisticsFeedType,
  LogisticsLicencePlate,
  PlaceGroup,
} from '@/network/http/farm-api/feed-orders.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import type { Query } from '@/runtime'
import { UserType } from '../model/roles'
import { Choice, type Chosen } from './selection'

/**
 * One type stands for the rows of all five kinds, so each field is optional and a kind reads just
 * those it knows.
 */
export type Candidate = Partial<PlaceGroup & LogisticsEmployee & LogisticsLicencePlate & LogisticsFeedType>

export interface Kind {
  title: string
  /** The toast for "确定" without a choice. */
  missing: string
  /** The query's entry that names the opener's present choice. */
  handedIn: string
  /** The rows are companies, and what is chosen is one of their children. */
  grouped?: boolean
  /** `search` is unset until one has been made. */
  load(paging: Paging, search: string | undefined, query: Query): Promise<FarmResult<Page<Candidate>>>
  /** What a row offers. */
  entriesOf(row: Candidate): Chosen[]
}

/**
 * A company 7 with children 1 and 2 gives two entries, both with `c_id` 7. One without `children`
 * gives none.
 */
const placesOf = (group: Candidate) =>
  (group.children ?? []).map(({ id, name }) => ({ id, name, c_id: group.id }))

export const KINDS: CodeTable<Kind> = {
  [Choice.PigFarm]: {
    title: '猪场',
    missing: '还未选择猪场',
    handedIn: 'pigFarmId',
    grouped: true,
    // The last spread overrides `paging`: a search, even for an empty text, asks for page 1 with
    // size 20, and without a search the caller's paging stands.
    load: (paging, search) =>
      farmApi.getPigFramList({
        ...paging,
        name: search ?? '',
        ...(search !== undefined && { piggeryName: search, page: 1, size: 20 }),
      }),
    entriesOf: placesOf,
  },
  [Choice.Carrier]: {
    title: '承运商',
    missing: '还未选择承运商',
    handedIn: 'carrierId',
    grouped: true,
    load: (paging, name = '') => farmApi.getFactoryCarrierList({ ...paging, name }),
    entriesOf: placesOf,
  },
  [Choice.Driver]: {
    title: '司机',
    missing: '还未选择司机',
    handedIn: 'dirverId',
    load: (paging, realName = '', { carrierCompanyId }) =>
      farmApi.getLogisticsEmployeeList({
        ...paging,
        realName,
        companyId: carrierCompanyId,
        type: UserType.Driver,
      }),
    entriesOf: ({ userId, nickName }) => [{ id: userId, name: nickName }],
  },
  [Choice.Plate]: {
    title: '选车',
    missing: '还未选择车牌号',
    handedIn: 'licencePlateId',
    load: (paging, licencePlate = '', { carrierId, carrierCompanyId }) =>
      farmApi.getLicencePlateList({ ...paging, licencePlate, carrierId, carrierCompanyId }),
    entriesOf: ({ id, licencePlate }) => [{ id, name: licencePlate }],
  },
  [Choice.FeedType]: {
    title: '品名',
    missing: '还未选择品名',
    handedIn: 'categoryId',
    load: (paging, name = '') => farmApi.getFeedTypeList({ ...paging, name }),
    entriesOf: ({ id, name, unit }) => [{ id, name, unit }],
  },
}
