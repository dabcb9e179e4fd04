// Makes a production build with the example settings and checks what its first load holds.
import { gzipSync } from 'node:zlib'
import { build, type Rolldown } from 'vite'

const FIRST_LOAD_LIMIT_KB = 170
const NEVER_BUILT = /\/(sandbox|e2e)\//
const LOADED_ON_DEMAND = /node_modules\/(mqtt|echarts|tyme4ts|barcode-detector)\//

const { output } = (await build({
  mode: 'example',
  logLevel: 'warn',
  build: { write: false },
})) as Rolldown.RolldownOutput
const chunks = output.filter((file) => file.type === 'chunk')

const firstLoad = new Set(chunks.filter((chunk) => chunk.isEntry))
for (const { imports } of firstLoad)
  for (const chunk of chunks) if (imports.includes(chunk.fileName)) firstLoad.add(chunk)

const styles = new Set([...firstLoad].flatMap((chunk) => [...(chunk.viteMetadata?.importedCss ?? [])]))
const sources = [
  ...[...firstLoad].map((chunk) => chunk.code),
  ...output.flatMap((file) => (file.type === 'asset' && styles.has(file.fileName) ? [file.source] : [])),
]
const kilobytes = Math.round(sources.reduce((sum, source) => sum + gzipSync(source).length, 0) / 1000)
const modulesOf = (list: Iterable<Rolldown.OutputChunk>) =>
  [...list].flatMap((chunk) => chunk.moduleIds).map((id) => id.replace(process.cwd(), ''))

const problems = [
  ...modulesOf(chunks).flatMap((id) => (NEVER_BUILT.test(id) ? [`in the build: ${id}`] : [])),
  ...modulesOf(firstLoad).flatMap((id) => (LOADED_ON_DEMAND.test(id) ? [`in the first load: ${id}`] : [])),
  ...(kilobytes > FIRST_LOAD_LIMIT_KB ? [`the first load is over ${FIRST_LOAD_LIMIT_KB} kB`] : []),
]
console.log(`Production build: ${chunks.length} chunks, first load ${kilobytes} kB gzip`)
if (problems.length) throw new Error(problems.join('\n'))
