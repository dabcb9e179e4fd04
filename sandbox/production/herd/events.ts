// Every change of a breeding pig's state. The seed and the handlers both go through here.
import dayjs from 'dayjs'
import { formatDate } from '@/common/dates'
import { refuse } from '../../core/handlers'
import { byId } from '../../core/helpers'
import { occupantOf } from './houses'
import {
  SEX,
  STATUS,
  type EventDetails,
  type EventKind,
  type Herd,
  type HerdEvent,
  type Occasion,
  type Pig,
  type PigGroup,
  type PigState,
  type Place,
} from './model'

type Given<Kind extends EventKind> = Occasion & EventDetails[Kind]

const { reserve, mated, empty, returned, aborted, pregnant, nursing, weaned } = STATUS

/** The states in which a sow can take each step. */
export const READY_FOR = {
  mating: [reserve, empty, returned, aborted, weaned],
  check: [mated, empty, returned, aborted, pregnant],
  farrowing: [pregnant],
  weaning: [nursing],
}

/**
 * A kind without a type here gets no withdrawal from `record`. That holds for `entry`, which can
 * thus be neither rolled back nor corrected.
 */
const ROLL_BACK_TYPES: Partial<Record<EventKind, string>> = {
  mating: 'PIG_MATING',
  check: 'PIG_PREGNANCY',
  farrowing: 'PIG_LABOR',
  weaning: 'PIG_WEANED',
  leave: ' PIG_BREEDING_LEAVE',
}

/**
 * Keyed by the check's result code; a code outside 1 to 4 is refused by `statusAfterCheck`.
 */
const STATUS_AFTER_CHECK: Record<number, number> = { 1: pregnant, 2: aborted, 3: returned, 4: empty }
const statusAfterCheck = ({ pregnancyResult }: EventDetails['check']) =>
  STATUS_AFTER_CHECK[pregnancyResult] ?? refuse('妊检结果不正确')

export const findPig = (herd: Herd, id: unknown) => byId(herd.pigs, id, '猪只不存在')

/** The sow, or a refusal when she cannot take that step. Look up every sow of a batch before recording any. */
export function sowReadyFor(herd: Herd, step: keyof typeof READY_FOR, id: unknown): Pig {
  const pig = findPig(herd, id)
  // Sex, presence and status must all fit. A sow that has left keeps her last `pigStatus`, so the
  // status alone would let her through.
  const ready = pig.type === SEX.sow && pig.state.present && READY_FOR[step].includes(pig.state.pigStatus)
  return ready ? pig : refuse(`猪只${pig.earNumber}当前状态不能进行该操作`)
}

export function movePig(herd: Herd, pig: Pig, { pigHouseId, penId }: Place) {
  // An empty pen falls back to `pig` itself and so passes, as does the pen she already stands in.
  // Without a `penId` there is nothing to check, and she is just placed in the house.
  if (penId && (occupantOf(herd, penId) ?? pig) !== pig) refuse('该栏位已有猪只')
  // Replaces the state object instead of writing into it, because events hold earlier state
  // objects as their `before` and `after`.
  pig.state = { ...pig.state, pigHouseId, penId }
}

/**
 * The common path of every event: it moves the pig, changes her state, appends the event and files
 * how to undo it. `change` covers the pig alone; effects elsewhere, such as a group's head count,
 * have to be reversed by `alsoUndo`.
 */
function record<Kind extends EventKind>(
  herd: Herd,
  kind: Kind,
  pig: Pig,
  given: Given<Kind>,
  change: Partial<PigState>,
  alsoUndo?: () => void,
) {
  // Taken ahead of the move, so that `undo` still knows the old house and pen.
  const before = pig.state
  // The move comes first because it can refuse, and at this point nothing has been written yet.
  if (given.to) movePig(herd, pig, given.to)
  pig.state = { ...pig.state, ...change }
  const event = { ...given, id: herd.nextId(), kind, pig, before, after: pig.state } as HerdEvent
  herd.events.push(event)

  const type = ROLL_BACK_TYPES[kind]
  if (type)
    herd.withdrawals.set(event.id, {
      type,
      // Only the pig's newest event may go, since later ones build on the state it left. The
      // comparison is by identity, so the event must stay the same object for as long as it is
      // listed.
      allowed: () => herd.events.findLast((other) => other.pig === pig) === event,
      undo() {
        herd.events.splice(herd.events.indexOf(event), 1)
        // She goes back only if this event moved her, and not into a pen that has been taken since.
        const { pigHouseId, penId } = given.to ? before : pig.state
        const taken = penId && (occupantOf(herd, penId) ?? pig) !== pig
        // Status, dates and parity come from `before`, the place from the lines above. If a mating
        // moved her from pen A to pen B and another pig now stands in A, she returns to A's house
        // without a pen.
        pig.state = { ...before, pigHouseId, penId: taken ? undefined : penId }
        alsoUndo?.()
      },
    })
  return event as HerdEvent<Kind>
}

/** Brings a pig onto the farm, by default as a reserve pig. */
export function enterPig(
  herd: Herd,
  data: Omit<Pig, 'id' | 'state' | 'approachTime' | 'birthDate'>,
  given: Given<'entry'> & { to: Place },
  state: Partial<PigState> = {},
): Pig {
  // Pigs that have left stay in `herd.pigs`, so their ear numbers cannot be used again.
  if (herd.pigs.some(({ earNumber }) => earNumber === data.earNumber)) refuse(`耳号${data.earNumber}已存在`)
  // The birth date is counted back from the entry: a pig aged 205 days is born 205 days before
  // `given.date`. `state` is spread last, so a caller can bring in a pig that is not a plain
  // reserve.
  const pig: Pig = {
    ...data,
    id: herd.nextId(),
    approachTime: given.date,
    birthDate: formatDate(dayjs(given.date).subtract(given.dayAge, 'day')),
    state: { ...given.to, pigStatus: reserve, statusTime: given.date, parity: 0, present: true, ...state },
  }
  // Recorded before the pig joins the list, so a refusal over an occupied pen leaves no
  // half-entered pig behind.
  record(herd, 'entry', pig, given, {})
  herd.pigs.push(pig)
  return pig
}

export const recordMating = (herd: Herd, sow: Pig, given: Given<'mating'>) =>
  record(herd, 'mating', sow, given, { pigStatus: mated, statusTime: given.date, matingDate: given.date })

/**
 * `statusAfterCheck` runs while the arguments are built, so an unknown result is refused before
 * `record` touches the sow.
 */
export const recordCheck = (herd: Herd, sow: Pig, given: Given<'check'>) =>
  record(herd, 'check', sow, given, {
    pigStatus: statusAfterCheck(given),
    statusTime: given.date,
  })

/**
 * Dead and mummified piglets do not count: 11 healthy, 1 weak and 0 deformed give 12.
 */
export const bornAlive = (litter: EventDetails['farrowing']) =>
  litter.healthyNumber + litter.weakNumber + litter.deformityNumber

export const recordFarrowing = (herd: Herd, sow: Pig, given: Given<'farrowing'>) =>
  record(herd, 'farrowing', sow, given, {
    pigStatus: nursing,
    statusTime: given.date,
    parity: sow.state.parity + 1,
    piggyNumber: bornAlive(given),
  })

/** The litter joins the group `groupId`, if there is one. */
export function recordWeaning(herd: Herd, sow: Pig, given: Given<'weaning'>) {
  const group = herd.groups.find(({ id }) => id === given.groupId)
  // Does nothing without a group, and stops at zero, because pigs may have left the group before a
  // roll-back takes the litter out again.
  const grow = (by: number) => group && (group.number = Math.max(0, group.number + by))
  const change = { pigStatus: weaned, statusTime: given.date, matingDate: undefined, piggyNumber: undefined }
  // The callback reads `event.weanedNumber` when it runs. If 10 weaned piglets are corrected to
  // 12, a later roll-back therefore removes 12.
  const event: HerdEvent<'weaning'> = record(herd, 'weaning', sow, given, change, () =>
    grow(-event.weanedNumber),
  )
  // Comes after `record`, which can refuse the move; the group must not grow for a weaning that
  // was not recorded.
  grow(given.weanedNumber)
  return event
}

/**
 * The pen stays in the pig's state, yet it counts as free, because `occupantOf` looks at present
 * pigs only.
 */
export const recordLeave = (herd: Herd, pig: Pig, given: Given<'leave'>) =>
  pig.state.present
    ? record(herd, 'leave', pig, given, { present: false })
    : refuse(`猪只${pig.earNumber}已离场`)

/** Changes a sow's newest event, and with it the state that it left her in. */
export function correctEvent<Kind extends EventKind>(
  herd: Herd,
  kind: Kind,
  id: unknown,
  given: Given<Kind>,
) {
  const event = byId(
    herd.events.filter((candidate) => candidate.kind === kind),
    id,
  )
  if (!canRollBack(herd, event.id)) refuse('已有后续记录，无法修改')
  // A trial copy, so that `event` keeps its old numbers for the differences below. With 12 born
  // alive and 11 still nursing, a correction to 14 gives 11 + 14 - 12 = 13 piglets.
  const corrected = { ...event, ...given } as HerdEvent
  const change: Partial<PigState> = { statusTime: given.date }
  if (corrected.kind === 'mating') change.matingDate = given.date
  if (corrected.kind === 'check') change.pigStatus = statusAfterCheck(corrected)
  // Some of the litter may have died or been fostered since.
  if (corrected.kind === 'farrowing' && event.kind === 'farrowing')
    change.piggyNumber = Math.max(
      0,
      (event.pig.state.piggyNumber ?? 0) + bornAlive(corrected) - bornAlive(event),
    )
  if (corrected.kind === 'weaning' && event.kind === 'weaning') {
    const group = herd.groups.find(({ id }) => id === event.groupId)
    if (group) group.number = Math.max(0, group.number + corrected.weanedNumber - event.weanedNumber)
  }
  // Written into the existing object, since the withdrawal finds the event by identity and a
  // weaning's undo reads its numbers. `before` is left alone, so a roll-back still restores the
  // state from before the event.
  Object.assign(event, given, { after: { ...event.after, ...change } })
  // Merged into the current state rather than copied from `after`, because `movePig` may have
  // changed her place since without an event.
  event.pig.state = { ...event.pig.state, ...change }
}

export function addGroup(herd: Herd, data: Omit<PigGroup, 'id'>): PigGroup {
  const group = { ...data, id: herd.nextId() }
  herd.groups.push(group)
  return group
}

export function canRollBack(herd: Herd, id: number): boolean {
  const withdrawal = herd.withdrawals.get(id)
  // No withdrawal means no; a withdrawal without `allowed` means yes.
  return !!withdrawal && (withdrawal.allowed?.() ?? true)
}

export function rollBack(herd: Herd, type: string | undefined, id: number) {
  const withdrawal = herd.withdrawals.get(id)
  // The type must match as well as the id, so a record cannot be taken back under the name of
  // another kind.
  if (!withdrawal || withdrawal.type !== type) refuse('记录不存在')
  if (!canRollBack(herd, id)) refuse('已有后续记录，无法撤回')
  withdrawal.undo()
  // Removed once the undo has run, so a second request for the same id is refused instead of
  // undoing twice.
  herd.withdrawals.delete(id)
}
