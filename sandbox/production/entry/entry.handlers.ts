/*
 * Brings breeding pigs into the herd, singly or as a batch, and lists past entries. Both routes
 * find the place first and then use enter, which converts the form's text and splits it into the
 * pig, its entry event and its starting state. The batch route makes all its checks before the
 * first pig goes in, since a refusal halfway would leave part of the batch in the herd.
 */
import type {
  BatchEntryForm,
  Entry,
  EntryForm,
  SingleEntryForm,
} from '@/network/http/farm-api/production/entry-leave.types'
import { defineHandlers, refuse } from '../../core/handlers'
import { pageOfList, times } from '../../core/helpers'
import { herdOf } from '../herd/index'
import { enterPig } from '../herd/events'
import { freePensFrom, placeOf } from '../herd/houses'
import { SEX, STATUS, type Herd, type HerdEvent, type Place } from '../herd/model'
import { breedName, describeEvent, eventsOf } from '../herd/views'

const MAX_BATCH = 1000

/**
 * The status is the one at entry, taken from the event, while type, breed and source are read from
 * the pig as it is now.
 */
const describeEntry = (herd: Herd, event: HerdEvent<'entry'>): Entry => ({
  ...describeEvent(herd, event),
  type: event.pig.type,
  approachTime: event.date,
  approachType: event.pig.approachType,
  pigStatus: event.after.pigStatus,
  varietyName: breedName(event.pig.variety),
  dayAge: event.dayAge,
  sourceFarm: event.pig.sourceFarm,
})

function enter(herd: Herd, form: EntryForm, earNumber: string, to: Place) {
  const { type = SEX.sow, variety = '', pigStatus = STATUS.reserve, sourceFarm, remark } = form
  // A blank status date falls back to the entry date. For a sow that arrives mated, this date also
  // serves as her mating date.
  const statusTime = form.statusTime || form.approachTime
  enterPig(
    herd,
    { earNumber, type, variety, approachType: Number(form.approachType), sourceFarm, remark },
    { date: form.approachTime, dayAge: Number(form.dayAge), operatorId: form.operatorId, remark, to },
    {
      pigStatus,
      statusTime,
      parity: Number(form.parity),
      matingDate: pigStatus === STATUS.mated ? statusTime : form.matingDate || undefined,
      piggyNumber: pigStatus === STATUS.nursing ? Number(form.healthyNumber) : undefined,
    },
  )
}

const placeFor = (herd: Herd, form: EntryForm, penId: unknown) =>
  placeOf(herd, form.pigHouseId, penId) ?? refuse('请选择栋舍')

/** "A098", "A099", "A100". */
export function earNumbersFrom(first: string, count: number) {
  // The prefix takes as little as it can, so up to nine digits at the end are counted on and any
  // before them stay fixed. "A098" splits into "A" and "098".
  const [, prefix, digits = ''] = /^(.*?)(\d{1,9})$/.exec(first) ?? refuse('首只耳号必须以数字结尾')
  // Padding keeps leading zeros but does not cut: 98 + 1 gives "099", and after "A9" comes "A10".
  return times(count, (index) => prefix + String(Number(digits) + index).padStart(digits.length, '0'))
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-breeding/event', (call) => {
    const herd = herdOf(call)
    return pageOfList(
      eventsOf(herd, 'entry', call.query).map((event) => describeEntry(herd, event)),
      call.query,
    )
  })

  farm.post<SingleEntryForm>('/api/pig-breeding', (call) => {
    const [herd, { body }] = [herdOf(call), call]
    enter(herd, body, body.earNumber ?? refuse('耳号不能为空'), placeFor(herd, body, body.pigHouseColumnsId))
  })

  farm.post<BatchEntryForm>('/api/pig-breeding/batchIn', (call) => {
    const [herd, { body }] = [herdOf(call), call]
    const count = Number(body.num)
    // Written as a negated range so that NaN, from a missing or unreadable number, is refused too.
    if (!(count >= 1 && count <= MAX_BATCH)) refuse(`猪只数量应在1到${MAX_BATCH}之间`)
    const earNumbers = body.firstEarNumber ? earNumbersFrom(body.firstEarNumber, count) : body.earNumberList
    const known = herd.pigs.find(({ earNumber }) => earNumbers.includes(earNumber))
    if (known) refuse(`耳号${known.earNumber}已存在`)

    const first = placeFor(herd, body, body.firstColId)
    // Pens are handed out only if a first pen was chosen, one for each pig in turn. Otherwise all
    // the pigs share the house and have no pen.
    const pens = first.penId ? freePensFrom(herd, first) : undefined
    if (pens && pens.length < count) refuse('空闲栏位不足')
    earNumbers.forEach((earNumber, index) =>
      enter(herd, body, earNumber, { ...first, penId: pens?.[index]?.id }),
    )
  })
})
