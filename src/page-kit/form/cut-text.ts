import { showToast } from '@/runtime'

/** A browser leaves out in silence what `maxlength` forbids, such as the last digits of a pasted order number. */
function tellIfCut({ target, data, inputType }: InputEvent) {
  const { value, maxLength, selectionStart, selectionEnd } = target as HTMLInputElement
  const room = maxLength - value.length + (selectionEnd ?? 0) - (selectionStart ?? 0)
  // Nobody misses the blank that a keyboard leaves after a word.
  const isTooLong = maxLength >= 0 && (data ?? '').trimEnd().length > room
  if (isTooLong && /^insert(Text|FromPaste)$/.test(inputType))
    showToast(`最多${maxLength}个字，超出部分未填入`)
}

/** For `v-on`, at an input for text or around it. */
export const toldIfCut = { beforeinput: tellIfCut }
