import type { Visit } from './web-address'

/**
 * Shows a page inside `host`, an empty frame of our own. A page from another site cannot be watched, but
 * it obeys the frame policy of the document around it, so that document is what confines it to its spaces.
 */
export function embed(host: HTMLIFrameElement, visit: Visit, onLoad: () => void) {
  const { url, spaces, keepsOrigin, opensWindows } = visit
  const around = host.contentDocument
  if (!around) return
  const policy = around.createElement('meta')
  policy.httpEquiv = 'Content-Security-Policy'
  policy.content = `frame-src ${spaces.map((space) => `${space} ${space}/`).join(' ')}`
  around.head.append(policy)

  const frame = around.createElement('iframe')
  frame.sandbox.add('allow-scripts', 'allow-forms')
  if (keepsOrigin) frame.sandbox.add('allow-same-origin')
  if (opensWindows) frame.sandbox.add('allow-popups', 'allow-popups-to-escape-sandbox')
  frame.style.cssText = 'position: fixed; inset: 0; width: 100%; height: 100%; border: 0'
  frame.src = url.href
  frame.addEventListener('load', onLoad)
  around.body.append(frame)

  // A refused link leaves the browser's error page, so the document is shown again; but not for ever,
  // since it may be the document itself that redirects elsewhere.
  let returnsLeft = 10
  around.addEventListener('securitypolicyviolation', () => {
    if (returnsLeft-- > 0) frame.src = url.href
  })
}
