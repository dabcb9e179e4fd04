// npm run compare -- BASE [PAGES]   Tells what each page says or sends otherwise than it did at the commit BASE.
// PAGES is a pattern over the pages' paths, such as ^mall. Whatever follows it goes to Playwright, such as --workers=1.
import { execFileSync, spawn, spawnSync } from 'node:child_process'
import {
  cpSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
} from 'node:fs'
import { availableParallelism, tmpdir } from 'node:os'
import { join, resolve } from 'node:path'

const [base = '', pages = '', ...options] = process.argv.slice(2)
const git = (...args) => spawnSync('git', args, { encoding: 'utf8' }).stdout
const commits = [base, 'HEAD'].map((name) =>
  git('rev-parse', '--verify', '--quiet', `${name}^{commit}`).trim(),
)
if (!base || !commits[0]) giveUp(`Name a commit to compare with: there is no "${base}".`)
if (git('status', '--porcelain')) console.error('What is not committed yet is left out.')

const root = mkdtempSync(join(tmpdir(), 'compare-'))
process.on('exit', () => rmSync(root, { recursive: true, force: true }))
// The visits hear of it too. Their folder can go only once they have ended.
let isInterrupted = false
process.on('SIGINT', () => (isInterrupted = true))

const sides = [
  { name: base, folder: checkOut('then', commits[0]) },
  { name: 'HEAD', folder: checkOut('now', commits[1]) },
]
const first = await visit('first', pages)
if (!first.size) giveUp(`No page matches ${pages}.`)
// What differs only now and then is no change.
const differing = [...first].filter(([, places]) => places.length).map(([visited]) => pageOf(visited))
const second = await visit('second', `^(${[...new Set(differing)].join('|')})$`)
report()

function giveUp(reason) {
  console.error(reason)
  process.exit(1)
}

function pageOf(visited) {
  return visited.split(':')[0]
}

function checkOut(name, commit) {
  const folder = join(root, name)
  const run = (command, args, cwd) => execFileSync(command, args, { cwd, stdio: ['ignore', 2, 2] })
  run('git', ['clone', '--quiet', '--shared', '--no-checkout', '.', folder])
  run('git', ['checkout', '--quiet', commit], folder)
  const lockOf = (project) => readFileSync(join(project, 'package-lock.json'), 'utf8')
  if (lockOf(folder) === lockOf('.')) symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))
  else run('npm', ['ci', '--no-audit', '--no-fund'], folder)
  // Both are visited in today's way, but by their own samples, which prepare the sandbox of their time.
  cpSync('e2e/crawl', join(folder, 'e2e/crawl'), { recursive: true })
  return folder
}

/** Visits the pages at both commits. Returns the places that differ, by visit. */
async function visit(round, pattern) {
  const workers = Math.max(1, Math.floor(availableParallelism() / 2))
  const args = `playwright test crawl/visits --pass-with-no-tests --workers=${workers}`.split(' ')
  const env = { ...process.env, VISITS: round, ROUTES: pattern, SKIP_BUILD: round === 'first' ? '' : '1' }
  const run = ({ folder: cwd }) => {
    mkdirSync(join(cwd, round))
    const visits = spawn('npx', [...args, ...options], { cwd, env, stdio: ['ignore', 2, 2] })
    return new Promise((end) => visits.on('exit', end))
  }
  const statuses = await Promise.all(sides.map(run))
  if (isInterrupted) process.exit(130)

  const names = sides.map(({ folder }) => readdirSync(join(folder, round)))
  for (const [side, { name }] of sides.entries())
    // With status 1 some visits have failed; or the build, and then there are none.
    if (statuses[side] && (statuses[side] !== 1 || !names[side].length))
      giveUp(`${name} could not be visited.`)
  const visits = [...new Set(names.flat())].map(decodeURIComponent).sort()
  return new Map(visits.map((visited) => [visited, differences(round, visited)]))
}

function differences(round, visited) {
  const files = sides.map(({ folder }) => join(folder, round, encodeURIComponent(visited)))
  const missing = files.findIndex((file) => !existsSync(file))
  // Without an answer to lose there is no such visit. The others tell that.
  if (missing >= 0)
    return visited.endsWith('unanswered') ? [] : [`${'+-'[missing]}Only ${sides[1 - missing].name} has it.`]
  const failed = files.findIndex((file) => !readFileSync(file, 'utf8'))
  if (failed >= 0) return [`${'-+'[failed]}The visit fails at ${sides[failed].name}.`]
  const { stdout } = spawnSync('git', ['diff', '--no-index', '--no-color', '-U1', ...files], {
    encoding: 'utf8',
  })
  return stdout.split(/^@@.*\n/m).slice(1)
}

/** Tells each change once, with all pages that share it. */
function report() {
  const visitsOf = new Map()
  for (const [visited, places] of first) {
    const lasting = new Set(second.get(visited)?.flatMap((place) => place.split('\n')))
    for (const place of places) {
      const lines = place.split('\n').filter((line) => line.slice(1).trim() && lasting.has(line))
      if (!lines.some((line) => /^[-+]/.test(line))) continue
      const change = lines.join('\n')
      const visits = visitsOf.get(change) ?? []
      if (!visits.some((other) => pageOf(other) === pageOf(visited)))
        visitsOf.set(change, [...visits, visited])
    }
  }
  const changesOf = new Map()
  for (const [change, visits] of visitsOf) {
    const names = visits.join('\n')
    changesOf.set(names, [...(changesOf.get(names) ?? []), change])
  }
  for (const [names, changes] of changesOf) console.log(`\n${names}\n${changes.join('\n ⋮\n')}`)
  const changed = new Set([...visitsOf.values()].flat().map(pageOf))
  console.log(`\n${changed.size} pages have changed since ${base}.`)
}
