// Makes a production build with the example settings and checks what its first load holds, and that
// the Android project can be generated around it.
import { buildApp, FIRST_LOAD_LIMIT_KB } from './built-app'
import { checkAndroidProject, PROJECT_PAGES } from './check-phone-project'
import { newerInStyleSheets } from './no-newer-features.js'

const NEVER_BUILT = /^\/(sandbox|e2e|bench)\//
const LOADED_ON_DEMAND = /node_modules\/(mqtt|echarts|tyme4ts|barcode-detector)\//
/** Every plugin of the phone but the few that each start needs. */
const PLUGIN =
  /node_modules\/(@cap(?!acitor\/(core|app|app-launcher|clipboard|network)\/)|[^/]*\/?capacitor-)/

/** A first start passes through all of these. The sign-in page asks protected storage for a remembered account. */
const WAY_TO_HOME = [
  /shell\/routes\.ts$/,
  /LaunchPage\.vue$/,
  /SignInPage\.vue$/,
  /browser-vault\.ts$/,
  /HomeShell\.vue$/,
]

const app = await buildApp({ mode: 'example', build: { outDir: PROJECT_PAGES } })
const firstLoad = app.withImports([...app.entries, ...WAY_TO_HOME.flatMap(app.filesOf)])
const kilobytes = app.kilobytes(firstLoad)
const everySource = app.sourcesOf(app.chunks.map(({ fileName }) => fileName))

const problems = [
  ...newerInStyleSheets('src'),
  ...WAY_TO_HOME.flatMap((source) => (app.filesOf(source).length ? [] : [`not in the build: ${source}`])),
  ...everySource.flatMap((id) => (NEVER_BUILT.test(id) ? [`in the build: ${id}`] : [])),
  ...app
    .sourcesOf(firstLoad)
    .flatMap((id) => (LOADED_ON_DEMAND.test(id) || PLUGIN.test(id) ? [`in the first load: ${id}`] : [])),
  ...(kilobytes > FIRST_LOAD_LIMIT_KB ? [`the first load is over ${FIRST_LOAD_LIMIT_KB} kB`] : []),
  ...checkAndroidProject(),
]
console.log(
  `Production build: ${app.chunks.length} chunks; ${kilobytes.toFixed(0)} kB gzip in ${firstLoad.size} files up to the home grid`,
)
if (problems.length) throw new Error(problems.join('\n'))
