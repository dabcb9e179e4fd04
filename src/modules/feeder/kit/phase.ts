import { sameId } from '@/common/values'

/** A sow before and after farrowing, as the feeders' `pigStatus` has it. */
export const Phase = { Prenatal: 0, Postpartum: 1 } as const

export const phaseName = (pigStatus: unknown) => (sameId(pigStatus, Phase.Prenatal) ? '产前' : '产后')
