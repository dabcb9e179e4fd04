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
