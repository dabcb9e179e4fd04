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
  /** The farm platform has ended the session. */
  onEnded: () => {},
  /** The account must be completed before it can be used. False when the user is already doing so. */
  onIncomplete: (): boolean => true,
  /** Sign out everywhere, the sign-on service included. */
  signOut: () => {},
}

/** Returns a test of whether another sign-in has followed: a late answer about the old session must not end it. */
export function watchForNewSession(): () => boolean {
  const before = session.credentials().sessionId
  return () => {
    const now = session.credentials().sessionId
    return !!now && now !== before
  }
}
