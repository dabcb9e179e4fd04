// Writes the `PagePath` type from the route tables; with `--check`, only says whether it is up to date.
// The tables are read as text: a type inferred from them would depend on the pages, which depend on it.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'

const TYPE_FILE = 'src/runtime/page-paths.ts'

const read = (file) => readFileSync(file, 'utf8')

const registered = readdirSync('src/modules', { recursive: true })
  .filter((name) => name.endsWith('routes.ts'))
  .flatMap((name) => [...read(`src/modules/${name}`).matchAll(/\bpath: '([^']+)'/g)])
  .map(([, path]) => path)

const paths = [...new Set(registered)].sort()

const source = `// Written by \`npm run paths\` from the route tables. Do not edit.

/** The path of one of the app's pages. */
export type PagePath =
${paths.map((path) => `  | '/${path}'\n`).join('')}`

if (process.argv.includes('--check')) {
  const faults = [
    ...registered
      .filter((path, index) => registered.indexOf(path) !== index)
      .map((path) => `${path} is registered twice.`),
    ...(read(TYPE_FILE) === source ? [] : [`${TYPE_FILE} is out of date: npm run paths`]),
  ]
  for (const fault of faults) console.error(fault)
  if (faults.length) process.exitCode = 1
} else {
  writeFileSync(TYPE_FILE, source)
}
