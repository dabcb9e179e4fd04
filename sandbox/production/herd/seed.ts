// A herd is seeded by living its history, so every record and every state agree.
import { sameId } from '@/common/values'
import { directory } from '../../accounts/directory'
import { cycle, daysAgo, times } from '../../core/helpers'
import type { World } from '../../core/world'
import {
  addGroup,
  bornAlive,
  enterPig,
  movePig,
  recordCheck,
  recordFarrowing,
  recordLeave,
  recordMating,
  recordWeaning,
} from './events'
import { addHouse, pensOf } from './houses'
import { DUE, HOUSE, SEX, type Herd, type Pig, type Place } from './model'

const COMMERCIAL_FARM = 4
/** From one mating to the next. */
const CYCLE_DAYS = 145

/** The sows by the days since their latest mating, and what its check found. */
const SOWS: { mated: number; result?: number; unchecked?: boolean }[] = [
  ...[0, 0, 1, 2, 4, 7, 11, 15, 19, 23, 27, 30].map((mated) => ({ mated, unchecked: true })),
  ...[25, 25, 26, 28, 33, 38, 44, 50, 57, 63, 70, 77, 84, 90, 96, 101, 105, 108, 110, 112].map((mated) => ({
    mated,
  })),
  ...[114, 114, 116, 119, 123, 127, 131, 134, 136, 137].map((mated) => ({ mated })),
  ...[138, 138, 139, 140, 141, 143, 145, 147, 149].map((mated) => ({ mated })),
  ...[3, 3, 4, 2, 3, 4, 2].map((result, index) => ({ mated: 25 + index * 2, result })),
]
const GILTS = 10

const occasion = (ago: number, index: number) => ({ date: daysAgo(ago), operatorId: cycle([1, 3, 2], index) })
/**
 * Each character of `names` becomes a row: `rows('AB', 15)` is two rows of 15 pens.
 */
const rows = (names: string, columns: number) => [...names].map((row) => ({ row, columns }))
const numbered = (prefix: string, index: number) => prefix + String(index + 1).padStart(3, '0')

/**
 * Picks a house but no pen, so the seeded moves cannot collide; `seedBreedingPigs` hands out the
 * pens at the end.
 */
function placeIn(herd: Herd, type: number, index: number): Place {
  return {
    pigHouseId: cycle(
      herd.houses.filter((house) => house.type === type),
      index,
    ).id,
  }
}

function buyPig(herd: Herd, type: number, earNumber: string, ago: number, index: number): Pig {
  const isBoar = type === SEX.boar
  // Boars are all bought, and so is every third sow, starting with index 0. The others get no
  // price and no source farm.
  const bought = isBoar || index % 3 === 0
  return enterPig(
    herd,
    {
      earNumber,
      type,
      variety: cycle(isBoar ? ['3', '3', '2', '5'] : ['1', '4', '2', '4'], index),
      approachType: bought ? 2 : 1,
      price: bought ? (isBoar ? 6800 : 2600) : undefined,
      weight: 118 + (index % 9) * 3,
      sourceFarm: bought ? '豫南原种猪场' : undefined,
    },
    {
      ...occasion(ago, index),
      dayAge: 205 + (index % 20),
      to: placeIn(herd, isBoar ? HOUSE.boar : HOUSE.reserve, 0),
    },
  )
}

function seedSemen(herd: Herd, boars: Pig[]) {
  // The collections lie three days apart, from 1 to 70 days ago, newest first. `liveCycle` depends
  // on that order. Indexes 3, 8, 13, 18 and 23 are bought semen and have no `boar`.
  herd.semen = times(24, (index) => {
    const { date, operatorId } = occasion(1 + index * 3, index)
    const bought = index % 5 === 3
    return {
      id: herd.nextId(),
      batchNo: `${bought ? 'WG' : 'CJ'}${date.replaceAll('-', '').slice(2)}`,
      collectionDate: date,
      operatorId,
      ...(bought
        ? { sourceType: 1, brand: '豫南种业', cost: 960 }
        : { sourceType: 0, boar: cycle(boars, index) }),
      volume: 220 + (index % 7) * 15,
      dilutionFraction: 18 + (index % 6) * 2,
      deformity: 4 + (index % 5) * 1.5,
      vitality: 92 - (index % 4) * 3,
      density: 78 + (index % 6) * 2,
      ph: 7.2,
      color: index % 6 === 5 ? 2 : 1,
      smell: 1,
    }
  })
}

/** Takes a sow from a mating as far as the days since then have brought her. */
function liveCycle(
  herd: Herd,
  sow: Pig,
  index: number,
  { mated, result = 1, unchecked }: (typeof SOWS)[number],
) {
  // In a newest-first list the first match is the latest collection made by the mating day.
  // Matings more than 70 days back find none.
  const semen = herd.semen.find(({ collectionDate }) => collectionDate <= daysAgo(mated))
  // `boarId` means a semen record with type 1 and a pig with type 2. Every fourth sow, and any
  // mating older than the semen, is served by one of the first six pigs, which are the boars
  // because they are entered first.
  const service =
    semen && index % 4
      ? { type: 1, boarId: semen.id }
      : { type: 2, boarId: cycle(herd.pigs.slice(0, 6), index).id }
  recordMating(herd, sow, {
    ...occasion(mated, index),
    ...service,
    ...(index % 2 ? { secondType: service.type, secondBoarId: service.boarId } : {}),
    piggyType: '4',
    remark: index % 7 === 1 ? '静立反应明显' : undefined,
    to: placeIn(herd, HOUSE.mating, index),
  })
  if (unchecked) return
  // Dated 25 days after the mating, so a checked entry in `SOWS` needs `mated` to be at least 25,
  // or the check would lie in the future.
  recordCheck(herd, sow, { ...occasion(mated - DUE.check, index + 1), pregnancyResult: result })
  // With any other result the cycle ends here, and the sow stays in the mating house.
  if (result !== 1) return
  // A plain move without an event, so it adds no record to roll back. At 108 days she is still in
  // a gestation house, at 110 in a farrowing house.
  movePig(herd, sow, placeIn(herd, mated > DUE.transfer + 1 ? HOUSE.farrowing : HOUSE.gestation, index))

  // Days since the farrowing: 114 days after mating gives 0, a litter born today, while 112 gives
  // -2 and she stays pregnant.
  const born = mated - DUE.farrowing
  if (born < 0) return
  const litter = recordFarrowing(herd, sow, {
    ...occasion(born, index),
    laborResult: index % 8 === 5 ? 3 : 1,
    healthyNumber: 10 + (index % 4),
    weakNumber: index % 3,
    deformityNumber: index % 11 === 0 ? 1 : 0,
    deadNumber: index % 2,
    mummyNumber: index % 9 === 0 ? 1 : 0,
    liveNumber: 5 + (index % 3),
    avgWeight: cycle([1.35, 1.42, 1.5, 1.28], index),
  })
  // A mating 138 days ago means a birth 24 days ago and weaning today; at 137 days the sow is
  // still nursing.
  const weaned = born - DUE.weaning
  if (weaned < 0) return
  // Sows with an odd index lose one piglet before weaning. Index 1 bears 11 healthy and 1 weak, so
  // 12 alive and 11 weaned.
  const weanedNumber = bornAlive(litter) - (index % 2)
  // The weight factors are in tenths: 11 piglets at 62 make 682, so 68.2. Litters weaned within
  // the last 14 days join the first nursery group that had entered by then; one weaned 7 days ago
  // skips the group that came 4 days ago and joins the one from 14 days ago.
  recordWeaning(herd, sow, {
    ...occasion(weaned, index),
    weanedNumber,
    weanedWeight: Math.round(weanedNumber * cycle([65, 62, 69, 71, 64], index)) / 10,
    groupId: herd.groups.find(
      ({ entryDate, stage }) => stage === 'nursery' && weaned < 14 && entryDate <= daysAgo(weaned),
    )?.id,
    to: placeIn(herd, HOUSE.mating, index),
  })
}

function seedBreedingPigs(herd: Herd) {
  // The boars must come first, because `seedSemen` assigns them to collections and `liveCycle`
  // takes the first six pigs as boars.
  const boars = times(6, (index) => buyPig(herd, SEX.boar, numbered('D8', index), 640 - index * 5, index))
  seedSemen(herd, boars)
  SOWS.forEach((latest, index) => {
    const litters = index % 4
    // She arrives 21 days before her first mating. Index 2 has two earlier litters and a latest
    // mating 1 day ago, so she enters 1 + 290 + 21 = 312 days ago.
    const sow = buyPig(herd, SEX.sow, numbered('Y2', index), latest.mated + litters * CYCLE_DAYS + 21, index)
    // Runs from the oldest cycle to the newest, so that events are stored in order. Each earlier
    // mating is at least 145 days old, past the 138 a full cycle takes, so she is weaned before
    // the next one.
    for (let left = litters; left > 0; left--)
      liveCycle(herd, sow, index, { mated: latest.mated + left * CYCLE_DAYS })
    liveCycle(herd, sow, index, latest)
  })
  // Entered 2 to 11 days ago and not mated, so they remain reserve pigs.
  times(GILTS, (index) => buyPig(herd, SEX.sow, numbered('H3', index), 2 + index, index))
  ;[2, 1, 4, 2, 3, 4].forEach((type, index) => {
    const pig = buyPig(herd, SEX.sow, numbered('L1', index), 300 + index * 9, index)
    const sold = type === 2 || type === 4
    // The leaves fall 0, 1, 4, 9, 16 and 25 days ago. These sows stay in `herd.pigs` but are not
    // present, so they take no pens below.
    recordLeave(herd, pig, {
      ...occasion(index * index, index),
      type,
      weight: 210 + index * 6,
      price: sold ? 2300 + index * 80 : undefined,
    })
  })

  // Each house fills from its first pen; the gilts are kept loose.
  for (const house of herd.houses.filter(({ type }) => type !== HOUSE.reserve)) {
    const pens = pensOf(herd, house.id)
    const pigs = herd.pigs.filter(({ state }) => state.present && state.pigHouseId === house.id)
    pigs.forEach((pig, index) => {
      // Pigs beyond the last pen get no `penId`. This writes into the state object itself, which
      // may also be the `after` of the pig's last event, so that record then shows the pen too.
      pig.state.penId = pens[index]?.id
    })
  }
}

function seedGroups(herd: Herd, stage: 'nursery' | 'fattening', ages: number[], size: number) {
  const [prefix, enteredAt] = stage === 'nursery' ? ['BY', DUE.weaning] : ['YF', 70]
  ages.forEach((age, index) => {
    const { pigHouseId } = placeIn(herd, HOUSE[stage], index)
    // Nursery groups enter at 24 days of age and fattening groups at 70, so a nursery group aged
    // 35 days came in 11 days ago. An age below the entry age would put the entry in the future.
    const entryDate = daysAgo(age - enteredAt)
    // The head count varies with the index: the fourth group of size 42 gets 42 + 51 % 40 = 53.
    // Weight follows age, so 35 days in the nursery gives 12.6, rounded to 13, and 88 days in
    // fattening 40.8, rounded to 41.
    addGroup(herd, {
      name: prefix + entryDate.replaceAll('-', '').slice(2),
      stage,
      number: size + ((index * 17) % 40),
      birthDate: daysAgo(age),
      entryDate,
      avgWeight: Math.round(stage === 'nursery' ? age * 0.36 : age * 0.85 - 34),
      pigHouseId,
      penId: pensOf(herd, pigHouseId)[index]?.id,
    })
  })
}

/**
 * Builds the herd without storing it; `herdOf` keeps the result, so this runs once per farm and
 * world.
 */
export function seedHerd(world: World, farmId: number): Herd {
  const { farms, accounts } = directory(world)
  // Ids come from the world's own counter, which is shared by its farms, so the herds do not
  // number their records separately.
  const herd: Herd = {
    nextId: world.nextId,
    nameOf: (userId) => accounts.find(({ id }) => sameId(id, userId))?.realName,
    houses: [],
    pens: [],
    pigs: [],
    events: [],
    semen: [],
    groups: [],
    withdrawals: new Map(),
  }
  const farm = farms.find(({ id }) => id === farmId)
  // A farm that a user has just founded starts empty.
  if (farm?.facilityType !== 'PIG_FARM' || farmId > 10_000) return herd

  // A farm of this type gets young pigs only: no sows, boars, semen or events.
  if (farm.type === COMMERCIAL_FARM) {
    addHouse(herd, '保育一舍', HOUSE.nursery, 16)
    for (const number of '一二三四') addHouse(herd, `育肥${number}舍`, HOUSE.fattening, rows('AB', 10))
    seedGroups(herd, 'nursery', [35, 56], 280)
    seedGroups(herd, 'fattening', [74, 88, 103, 121, 139, 156, 172, 181, 188], 310)
    return herd
  }

  for (const number of '一二') addHouse(herd, `配种${number}舍`, HOUSE.mating, 30)
  for (const number of '一二') addHouse(herd, `妊娠${number}舍`, HOUSE.gestation, rows('AB', 15))
  for (const number of '一二') addHouse(herd, `分娩${number}舍`, HOUSE.farrowing, rows('AB', 8))
  for (const number of '一二') addHouse(herd, `保育${number}舍`, HOUSE.nursery, 12)
  addHouse(herd, '育肥一舍', HOUSE.fattening, 16)
  addHouse(herd, '公猪站', HOUSE.boar, 10)
  addHouse(herd, '后备一舍', HOUSE.reserve, 20)
  // The houses must exist by now, because `placeIn` picks from them. Groups are seeded before the
  // breeding pigs, since a seeded weaning looks for its nursery group and adds the litter to that
  // group's head count.
  seedGroups(herd, 'nursery', [28, 38, 52, 66], 42)
  seedGroups(herd, 'fattening', [95, 140, 183], 86)
  seedBreedingPigs(herd)
  return herd
}
