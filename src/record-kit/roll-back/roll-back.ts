import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { headOf, submit, type Card } from '@/page-kit'
import { openPopup, showToast } from '@/runtime'
import DelConfirmPopup from './DelConfirmPopup.vue'

// The platform wants the blank before five of these types.
const ROLL_BACK_TYPES = {
  mating: 'PIG_MATING',
  pregnancy: 'PIG_PREGNANCY',
  weaning: 'PIG_WEANED',
  farrowing: 'PIG_LABOR',
  farmTransfer: 'PIG_CHANGE_FARM',
  breedingLeave: ' PIG_BREEDING_LEAVE',
  pigletLeave: ' PIG_PIGGY_LEAVE',
  nurseryToFattening: ' PIG_CHILD_TO_FAT',
  nurseryLeave: ' PIG_CHILD_OUT',
  fatteningLeave: ' PIG_PORK_LEAVE',
  fatteningToReserve: 'PIG_PORK_TO_RESERVE',
}

export type RollBackKind = keyof typeof ROLL_BACK_TYPES

/**
 * Withdraws a card's record once the platform has accepted the account's password, and tells the user how it went.
 * Resolves whether it is withdrawn.
 */
export async function rollBack(kind: RollBackKind, id: Id, card: Card): Promise<boolean> {
  if (!(await openPopup(DelConfirmPopup, { about: headOf(card) }))) return false
  const type = ROLL_BACK_TYPES[kind]
  const name = [card.title].flat().slice(0, 2).join(' ')
  const deed = { what: '撤回', to: `${type} ${id}`, name }
  const result = await submit(() => farmApi.rollBacApi(type, id), '撤回中', deed)
  // The client also lets a follow-up question (2001) pass, but then nothing has been withdrawn.
  const isDone = result?.code === 200
  if (result) showToast(isDone ? '撤回成功' : result.msg)
  return isDone
}
