import type { Id } from '@/common/values'

export interface Credentials {
  sessionId?: string
  token?: string
  farmId?: Id
  mallToken?: string
  managerToken?: string
}

/** What the clients need from the app, which fills this in at start-up: `network/` knows no store. */
export const session = {
  /** Read afresh for every request. */
  credentials: (): Credentials => ({}),
  /** The farm token has expired: get another with the sign-on session. */
  signInAgain: async (): Promise<unknown> => undefined,
  /**
   * The mall has ended the session of this token: get another. Resolves whether there is one, and rejects with whatever
   * hinders the mall from giving it.
   */
  renewMallToken: async (_ended: string): Promise<boolean> => false,
  /** The same for the staff token of the shop that the workbench works on. */
  renewStaffToken: async (_ended: string): Promise<boolean> => false,
  /** The farm platform has ended the session. */
  onEnded: () => {},
  /** The account must be completed before it can be used. False when the user is already doing so. */
  onIncomplete: (): boolean => true,
  /** Sign out everywhere, the sign-on service included. */
  signOut: () => {},
}

/** The farm platform and the sign-on service know the user by one session, the mall by another. */
export type Side = 'farm' | 'mall'

const signOuts: Record<Side, number> = { farm: 0, mall: 0 }

/** To be called when the user leaves: what he has asked for must not reach the next one. */
export const endSession = (side: Side) => void signOuts[side]++

/** Returns a test of whether the user who is signed in now has left. */
export function watchForSignOut(side: Side): () => boolean {
  const before = signOuts[side]
  return () => signOuts[side] !== before
}

/** Returns a test of whether the user has got a newer session: a late answer about the old one must not end it. */
export function watchForNewSession(): () => boolean {
  const before = session.credentials().sessionId
  return () => session.credentials().sessionId !== before
}
