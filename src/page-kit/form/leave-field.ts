/** Safari leaves the focus in an input when a button is tapped, so what runs on leaving the input has yet to do so. */
export function leaveField() {
  const field = document.activeElement
  if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) field.blur()
}
