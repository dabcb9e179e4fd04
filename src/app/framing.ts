/** Whether another site shows the app within its own page, where its user would tap on what he does not see. */
function isFramedElsewhere() {
  try {
    // Reading a foreign window's address throws.
    for (let frame: Window = window; frame !== frame.parent; frame = frame.parent)
      void frame.parent.location.href
    return false
  } catch {
    return true
  }
}

/** Says so in place of the app, and returns true. */
export function refusesFrame() {
  if (!isFramedElsewhere()) return false
  document.querySelector('#splash i')?.replaceWith('为了账号安全，请直接打开应用')
  return true
}
