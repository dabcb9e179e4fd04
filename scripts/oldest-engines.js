import { readFileSync } from 'node:fs'

const { browserslist } = JSON.parse(readFileSync(new URL('../package.json', import.meta.url), 'utf8'))

/** The oldest version of each engine that the app serves, such as `{ chrome: '88' }`. */
export const OLDEST_ENGINES = Object.fromEntries(browserslist.map((query) => query.split(' >= ')))
