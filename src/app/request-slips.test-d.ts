// Slips in requests that the type check must refuse. Nothing runs this file.
import { farmApi } from '@/network/http/farm-api'
import { get } from '@/network/http/farm-api/operations'
import type { PregnancyForm } from '@/network/http/farm-api/production/breeding-events.types'
import type { DocumentQuery } from '@/network/http/farm-api/tower/workbench.types'
import { useSearch } from '@/page-kit'
import { usePickerList, useRecordForm, useRecordList } from '@/record-kit'

// @ts-expect-error an operation without types
void get('/api/widgets')()
// @ts-expect-error a record for an operation whose record has no type
void get<string[]>('/api/widgets')({ name: '' })
// @ts-expect-error a misspelt field
void farmApi.getTowerDetail({ towerID: 1 })
// @ts-expect-error no record at all
void farmApi.checkPsw()

declare const check: PregnancyForm
const pregnancy = { initial: () => check, fields: () => [] }
useRecordForm({ ...pregnancy, send: farmApi.doAddPigPregnancy })
// @ts-expect-error the pregnancy form posting to the nursery's endpoint
useRecordForm({ ...pregnancy, send: farmApi.doPigChildIn })
// @ts-expect-error the same, posting to the farrowing's
useRecordForm({ ...pregnancy, send: farmApi.doAddPigLabor })
// @ts-expect-error a form that lacks some of its operation's record
useRecordForm({ initial: () => ({ remark: '' }), fields: () => [], send: farmApi.doAddPigPregnancy })

const load = farmApi.getPigMatingTask
useRecordList({ load, search: { fields: [{ kind: 'text', key: 'earNumber', label: '' }] } })
// @ts-expect-error a misspelt search key
useRecordList({ load, search: { fields: [{ kind: 'text', key: 'earNumbr', label: '' }] } })
// @ts-expect-error a period for an endpoint that takes none
useRecordList({ load, search: { fields: [{ kind: 'dates', label: '' }] } })
// @ts-expect-error a misspelt key of a search box
useRecordList({ load, searchBox: { key: 'earNumbr', placeholder: '' } })
// @ts-expect-error a misspelt key of a picker
usePickerList({ load, searchKey: 'earNumbr' })
// @ts-expect-error the wrong paging keys
useRecordList({ load, paging: 'pageNum' })
// @ts-expect-error an endpoint that pages by `pageNum`, asked by `page`
useRecordList({ load: farmApi.getPigTransferTask })
// @ts-expect-error a misspelt key of a sheet that stands alone
useSearch<DocumentQuery>({ fields: [{ kind: 'text', key: 'numbr', label: '' }] })
// @ts-expect-error a sheet that names no query
useSearch({ fields: [{ kind: 'text', key: 'number', label: '' }] })
