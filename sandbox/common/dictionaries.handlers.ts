/*
 * Serves a dictionary as a list of labels and values, the values as text since they are object
 * keys; an unknown type throws rather than answering with an empty list.
 */
import { defineHandlers, whole } from '../core/handlers'
import { DICTIONARIES } from './dictionaries'

export default defineHandlers(({ farm }) => {
  farm.get('/api/dict/data/dictType/:type', ({ params: { type = '' } }) => {
    const dictionary = DICTIONARIES[type]
    if (!dictionary) throw new Error(`no dictionary ${type}`)
    return whole({
      flag: true,
      code: 200,
      data: Object.entries(dictionary).map(([dictValue, dictLabel]) => ({ dictLabel, dictValue })),
    })
  })
})
