// What the form of a batch asks before it is sent.

/** "猪只Y2045、H3001未在配种舍，是否确认进行配种操作". There is nothing to ask if no doubt names a sow. */
export function batchQuestion(deed: string, doubts: Record<string, readonly { earNumber: string }[]>) {
  const raised = Object.entries(doubts).filter(([, sows]) => sows.length)
  const told = raised.map(
    ([doubt, sows]) => `猪只${sows.map(({ earNumber }) => earNumber).join('、')}${doubt}`,
  )
  return told.length ? `${told.join('，')}，是否确认进行${deed}操作` : undefined
}

/** The rows left empty while others were filled in. Where all of them were, it is meant so. */
export function passedOver<Row>(rows: readonly Row[], isFilled: (row: Row) => unknown): Row[] {
  const empty = rows.filter((row) => !isFilled(row))
  return empty.length < rows.length ? empty : []
}
