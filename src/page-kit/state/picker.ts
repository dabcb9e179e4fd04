import { navigateTo, redirectTo, untilScopeEnds, usePage, type PagePath, type QueryInput } from '@/runtime'

/** What an opener and a picker page agree on. */
export interface Picker<Answer> {
  url: PagePath
  /** The answer's name on the opener channel. Only the opener hears it, never a form further down. */
  event: string
  /**
   * Resolves with the choice, or with nothing when the picker is left. With `backUrl` or `url` in the query
   * the picker gives way to that page, which finds the choice in `selectVal`. `messages` go to it by name.
   */
  open(query?: QueryInput, messages?: Record<string, unknown>): Promise<Answer | undefined>
}

export function definePicker<Answer>(url: PagePath, event: string): Picker<Answer> {
  return {
    url,
    event,
    async open(query, messages = {}) {
      const channel = await navigateTo(url, query)
      if (!channel) return
      for (const [name, payload] of Object.entries(messages)) channel.emit(name, payload)
      return new Promise((resolve) => channel.on(event, resolve))
    },
  }
}

/** The picker page's side: returns the function that answers and leaves. */
export function usePickerAnswer<Answer>({ event }: Picker<Answer>) {
  const page = usePage()
  untilScopeEnds(() => page.opener.emit(event))

  return async (answer: Answer) => {
    const next = page.query.backUrl || page.query.url
    page.opener.emit(event, answer)
    if (!next) await page.back()
    else if (page.isTop.value) await redirectTo(next as PagePath, { selectVal: answer })
  }
}
