/**
 * Shows a page inside `host`, an empty frame of our own. A page from another site cannot be watched, but
 * it obeys the frame policy of the document around it, so that document is what confines it to `space`.
 */
export function embed(host: HTMLIFrameElement, url: URL, space: string | undefined, onLoad: () => void) {
  const around = host.contentDocument
  if (!around) return
  const policy = around.createElement('meta')
  policy.httpEquiv = 'Content-Security-Policy'
  policy.content = `frame-src ${space ? `${space} ${space}/` : 'http: https:'}`
  around.head.append(policy)

  const frame = around.createElement('iframe')
  frame.sandbox.add('allow-scripts', 'allow-forms')
  // Another site keeps its own cookies and storage. One at the app's origin would get the app's.
  if (url.origin !== location.origin) frame.sandbox.add('allow-same-origin')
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
