import { showToast } from '@/runtime'

/** A browser leaves out in silence what `maxlength` forbids, such as the last digits of a pasted order number. */
function tellIfCut(event: InputEvent | CompositionEvent) {
  const { value, maxLength, selectionStart, selectionEnd } = event.target as HTMLInputElement
  const { type, data, inputType } = event as InputEvent
  if (!data || !(maxLength >= 0)) return
  const [start, end] = [selectionStart ?? value.length, selectionEnd ?? value.length]
  // What an input method has composed is in the input by now, as far as there was room.
  const isCut =
    type === 'compositionend'
      ? value.length >= maxLength && !value.slice(0, end).endsWith(data)
      : /^insert(Text|FromPaste)$/.test(inputType) &&
        value.length - (end - start) + data.trimEnd().length > maxLength
  if (isCut) showToast(`最多${maxLength}个字，超出部分未填入`)
}

/** For `v-on`, at an input for text or around it. */
export const toldIfCut = { beforeinput: tellIfCut, compositionend: tellIfCut }
