import { showToast } from '@/runtime'

/** A browser leaves out in silence what `maxlength` forbids, such as the last digits of a pasted order number. */
function tellIfCut(event: InputEvent | CompositionEvent) {
  const { value, maxLength, selectionStart, selectionEnd } = event.target as HTMLInputElement
  const { type, data, inputType } = event as InputEvent
  // Nobody misses the blank that a keyboard leaves after a word.
  const text = data?.trimEnd()
  if (!text || !(maxLength >= 0)) return
  const [start, end] = [selectionStart ?? value.length, selectionEnd ?? value.length]
  // What an input method has composed is in the input by now, as far as there was room. It need not stand at the caret:
  // some keyboards compose a word anew wherever the user taps, and end that once he has tapped elsewhere.
  const isCut =
    type === 'compositionend'
      ? value.length >= maxLength && !value.includes(text)
      : /^insert(Text|FromPaste)$/.test(inputType) && value.length - (end - start) + text.length > maxLength
  if (isCut) showToast(`最多${maxLength}个字，超出部分未填入`)
}

/** For `v-on`, at an input for text or around it. */
export const toldIfCut = { beforeinput: tellIfCut, compositionend: tellIfCut }
