import { feedNamePicker } from '../pickers'
import type { Entry } from './report-entries'

export async function pickFeed(entry: Entry) {
  const type = await feedNamePicker.open()
  if (type) Object.assign(entry, { feedId: type.id, name: type.name })
}
