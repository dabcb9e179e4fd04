/** Runs in the browser. Lists what is wrong with the page in front. */
export function findFlaws({ healthy }: { healthy: boolean }): string[] {
  const page = document.querySelector<HTMLElement>('.page--top')
  if (!page) return ['no page']
  const shown = <Found extends HTMLElement>(selector: string, within: ParentNode = page) =>
    [...within.querySelectorAll<Found>(selector)].filter((element) =>
      element.checkVisibility({ visibilityProperty: true }),
    )

  const fields = shown<HTMLInputElement>('input:not([type=checkbox], [type=radio]), textarea').map(
    ({ value }) => value,
  )
  const notices = shown('[data-toast], [role=alertdialog]', document).map(({ innerText }) => innerText)
  const text = [page.innerText, ...fields, ...notices].join('\n')
  const { route } = window.lab.currentPages().at(-1) ?? {}
  const needsWayBack = !route?.quit && !route?.tab
  const hasWayBack = shown('button').some((button) =>
    /返回|关闭|取消|首页/.test(button.ariaLabel ?? button.innerText),
  )
  const tooWide = [page, ...shown('.scroll-area, .page-root')].find(
    ({ scrollWidth, clientWidth }) => scrollWidth > clientWidth + 1,
  )

  return [
    !page.innerText.trim() && !shown('iframe').length && 'the screen is blank',
    shown('.page__broken').length > 0 && 'the page crashed',
    needsWayBack && !hasWayBack && 'there is no way back',
    shown('.spinner, .van-loading, [aria-busy=true]', document).length > 0 &&
      'a waiting indicator is left standing',
    healthy && shown('[data-state$=error]').length > 0 && 'an error is shown although all is well',
    tooWide && `.${tooWide.classList[0]} is ${tooWide.scrollWidth} px wide`,
    ...(text.match(/.{0,12}(undefined|NaN|null|\[object Object\]|Invalid Date).{0,12}/g) ?? []).map(
      (found) => `shows "${found}"`,
    ),
    ...shown<HTMLImageElement>('img').map(
      ({ complete, naturalWidth, src }) => complete && !naturalWidth && `broken picture ${src}`,
    ),
    healthy &&
      shown<HTMLElement>('.stand-in[data-broken]').map(({ dataset }) => `missing picture ${dataset.broken}`),
  ].flatMap((flaw) => flaw || [])
}

/** Runs in the browser. Lists the texts of the page in front that lie over each other or leave it sideways. */
export function findClashes(): string[] {
  const clashes = new Set<string>()
  const lines: { text: string; area: Element | null; seen: Record<'x1' | 'y1' | 'x2' | 'y2', number> }[] = []

  /** What a line's ancestors leave to be seen of it. */
  function visiblePart(line: DOMRect, element: Element, text: string) {
    // The upper and lower fifth hold no ink.
    const seen = {
      x1: line.left,
      y1: line.top + line.height / 5,
      x2: line.right,
      y2: line.bottom - line.height / 5,
    }
    for (let ancestor: Element | null = element; ancestor; ancestor = ancestor.parentElement) {
      if (getComputedStyle(ancestor).overflowX === 'visible') continue
      const frame = ancestor.getBoundingClientRect()
      const isCut = seen.x1 < seen.x2 && (seen.x1 < frame.left - 2 || seen.x2 > frame.right + 2)
      if (isCut && ancestor.matches('.scroll-area, .page-root')) clashes.add(`"${text}" leaves the screen`)
      seen.x1 = Math.max(seen.x1, frame.left)
      seen.y1 = Math.max(seen.y1, frame.top)
      seen.x2 = Math.min(seen.x2, frame.right)
      seen.y2 = Math.min(seen.y2, frame.bottom)
    }
    return seen
  }

  const texts = document.createTreeWalker(document.querySelector('.page--top')!, NodeFilter.SHOW_TEXT)
  const range = new Range()
  while (texts.nextNode()) {
    const element = texts.currentNode.parentElement!
    const text = texts.currentNode.textContent!.trim().slice(0, 16)
    if (!text || !element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue
    range.selectNodeContents(texts.currentNode)
    const area = element.closest('.scroll-area, .app-popup, header, footer')
    for (const line of range.getClientRects())
      lines.push({ text, area, seen: visiblePart(line, element, text) })
  }
  lines.forEach(({ text, area, seen }, index) => {
    for (const other of lines.slice(index + 1)) {
      const width = Math.min(seen.x2, other.seen.x2) - Math.max(seen.x1, other.seen.x1)
      const height = Math.min(seen.y2, other.seen.y2) - Math.max(seen.y1, other.seen.y1)
      // A carousel holds some of its texts twice.
      if (text !== other.text && area === other.area && width > 2 && height > 2)
        clashes.add(`"${text}" lies over "${other.text}"`)
    }
  })
  return [...clashes]
}
