import { vi } from 'vitest'

/** For tests: `fetch` gives these answers in turn and repeats the last. Returns the list of what it is sent. */
export function stubFetch(...answers: (object | Response | Error)[]) {
  const sent: (RequestInit & { url: string })[] = []
  vi.stubGlobal('fetch', async (url: string, request: RequestInit) => {
    const answer = answers[sent.push({ url, ...request }) - 1] ?? answers.at(-1)
    if (answer instanceof Error) throw answer
    return answer instanceof Response ? answer : Response.json(answer)
  })
  return sent
}
