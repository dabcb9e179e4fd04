// npm run compare -- BASE [PAGES]   Tells what each page says or sends otherwise than it did at the commit BASE.
// It looks at what is committed. PAGES is a pattern over the pages' paths, such as ^mall.
import { execFileSync, spawn, spawnSync } from 'node:child_process'
import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { availableParallelism, tmpdir } from 'node:os'
import { join, resolve } from 'node:path'

const [base = '', pages = '', ...options] = process.argv.slice(2)
const read = (...args) => spawnSync('git', args, { encoding: 'utf8' }).stdout.trim()
const commits = [base, 'HEAD'].map((name) => read('rev-parse', '--verify', '--quiet', `${name}^{commit}`))
if (!commits[0]) giveUp(`Name a commit to compare with: there is none called "${base}".`)
if (read('status', '--porcelain')) console.error('What is not committed yet is left out.')

const root = mkdtempSync(join(tmpdir(), 'compare-'))
process.on('exit', () => rmSync(root, { recursive: true, force: true }))
// The visits get it as well, and their folder can go only once they have ended.
let isInterrupted = false
process.on('SIGINT', () => (isInterrupted = true))

const folders = commits.map(checkOut)
await visitAll('first', pages)
const first = differences('first')
// An hour or a figure may be another at each visit. Only what differs twice in the same way is a change.
const differing = [...new Set([...first.keys()].map(pageOf))]
if (first.size) await visitAll('second', `^(${differing.join('|')})$`)
const second = first.size ? differences('second') : first
report()

function giveUp(reason) {
  console.error(reason)
  process.exit(1)
}

function checkOut(commit, index) {
  const folder = join(root, index ? 'now' : 'then')
  const run = (command, args, cwd) => execFileSync(command, args, { cwd, stdio: ['ignore', 2, 2] })
  run('git', ['clone', '--quiet', '--shared', '--no-checkout', '.', folder])
  run('git', ['checkout', '--quiet', commit], folder)
  const lockIn = (project) => readFileSync(join(project, 'package-lock.json'), 'utf8')
  if (lockIn(folder) === lockIn('.')) symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))
  else run('npm', ['ci', '--no-audit', '--no-fund'], folder)
  // Both are visited in today's way. Their samples stay, since those prepare the sandbox of their own time.
  cpSync('e2e/crawl', join(folder, 'e2e/crawl'), { recursive: true })
  return folder
}

async function visitAll(round, pattern) {
  const workers = Math.max(1, Math.floor((availableParallelism() - 1) / 2))
  const args = ['playwright', 'test', 'crawl/visits', `--workers=${workers}`, ...options]
  const env = { ...process.env, VISITS: round, ROUTES: pattern, SKIP_BUILD: round === 'first' ? '' : '1' }
  const visit = (cwd) =>
    new Promise((end) => spawn('npx', args, { cwd, env, stdio: ['ignore', 2, 2] }).on('exit', end))
  await Promise.all(folders.map(visit))
  if (isInterrupted) process.exit(130)
  const unseen = folders.findIndex((folder) => !existsSync(join(folder, round)))
  if (unseen >= 0) giveUp(`No page could be visited at ${[base, 'HEAD'][unseen]}.`)
}

/** The places that differ, by visit. */
function differences(round) {
  const visits = new Set(folders.flatMap((folder) => readdirSync(join(folder, round))))
  return new Map(
    [...visits].sort().flatMap((visit) => {
      const files = folders.map((folder) => join(folder, round, visit))
      const [then, now] = files.map((file) => existsSync(file) && readFileSync(file, 'utf8'))
      if (then === false) return [[visit, ['+The page is new.\n']]]
      if (now === false) return [[visit, ['-The page is gone.\n']]]
      if (!then || !now) return [[visit, [`+The visit failed at ${then ? 'HEAD' : base}.\n`]]]
      if (then === now) return []
      const diff = spawnSync('git', ['diff', '--no-index', '--no-color', '-U1', ...files], {
        encoding: 'utf8',
      })
      return [[visit, diff.stdout.split(/^@@.*\n/m).slice(1)]]
    }),
  )
}

function pageOf(visit) {
  return decodeURIComponent(visit).split(':')[0]
}

/** Each change is told once, with all pages that share it. */
function report() {
  const visitsOf = new Map()
  for (const [visit, places] of first) {
    const lasting = new Set(second.get(visit)?.flatMap((place) => place.split('\n')))
    for (const place of places) {
      const lines = place.split('\n').filter((line) => line && lasting.has(line))
      if (!lines.some((line) => /^[-+]/.test(line))) continue
      const change = lines.map((line) => line.slice(0, 300)).join('\n')
      const visits = visitsOf.get(change) ?? []
      if (!visits.some((other) => pageOf(other) === pageOf(visit))) visitsOf.set(change, [...visits, visit])
    }
  }
  const changesOf = new Map()
  for (const [change, visits] of visitsOf) {
    const names = visits.map(decodeURIComponent).join('\n')
    changesOf.set(names, [...(changesOf.get(names) ?? []), change])
  }
  for (const [names, changes] of changesOf) console.log(`\n${names}\n${changes.join('\n ...\n')}`)
  const changed = new Set([...visitsOf.values()].flat().map(pageOf))
  console.log(`\n${changed.size} pages have changed since ${base}.`)
}
