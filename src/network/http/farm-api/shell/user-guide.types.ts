/** How far a user has come in the two tours. A save changes only the fields that it carries. */
export interface UserGuide {
  userRoleType?: string
  /** The production tour is still due. Null counts as true. */
  isNewUserApp?: boolean | null
  /** The module tour is still due. Null counts as true. */
  isNewUserAppMod?: boolean | null
  /** The step shown last: its record's JSON text, encoded as JSON once more. */
  appCompleteCurStep?: string | null
  appCompleteChapter?: number[] | null
}
