// Runs the app in the oldest Chromium that it serves. ROUTES=<pattern> opens other pages than the modules' first.
import assert from 'node:assert/strict'
import { mkdirSync } from 'node:fs'
import { directory } from '../../sandbox/accounts/directory'
import { startSandbox } from '../../sandbox/core/server'
import { OLDEST_ENGINES } from '../../scripts/oldest-engines.js'
import { loadSamples, routePaths } from '../crawl/routes'
import buildApp, { APP_FOLDER } from '../support/build'
import { hasOldChromium, launchOldChromium } from './chromium'
import { firstPages } from './pages'

const FORM = 'production/pages/workbench/breeding_pig/breeding_page'
const PICTURES = '.cache/screenshots/old-engine'

if (!hasOldChromium) {
  console.log('Old Chromium: skipped, since its binary is for Linux x64')
  process.exit()
}

buildApp()
mkdirSync(PICTURES, { recursive: true })
const sandbox = await startSandbox({ app: APP_FOLDER })
const browser = await launchOldChromium()
const page = await browser.newPage()
const errors: string[] = []
const problems: string[] = []
page.on('pageerror', (error) => errors.push(error.message))
page.on('console', (message) => {
  if (message.type() === 'error' && !/^(Failed to load resource|WebSocket connection)/.test(message.text()))
    errors.push(message.text())
})

const appears = (selector: string) => page.waitForSelector(selector, { visible: true })

/** Runs in the browser: whether the page has stopped loading and moving, as far as it ever will. */
const isSettled = () =>
  !document.querySelector('#splash, [data-shield]') &&
  [...document.querySelectorAll('.page--top :is(.spinner, [aria-busy=true])')].every(
    (indicator) => !indicator.clientHeight || indicator.closest('[inert]'),
  ) &&
  document
    .getAnimations()
    .every(({ playState, effect }) => playState !== 'running' || effect?.getTiming().iterations === Infinity)

/** Runs in the browser. */
function findFlaws(selector: unknown) {
  const shown = document.querySelector<HTMLElement>(String(selector))
  if (!shown?.innerText.trim()) return ['it is blank']
  const { width, height, bottom } = shown.getBoundingClientRect()
  return [
    // The mall's tab bar stands beneath its pages.
    (width < innerWidth || height < 200 || bottom < innerHeight - 80) && `it is ${width} by ${height} px`,
    !shown.parentElement?.contains(document.elementFromPoint(width / 2, bottom - height / 2)) &&
      'it takes no taps',
    !!shown.querySelector('.page__broken') && 'it crashed',
  ].flatMap((flaw) => flaw || [])
}

async function inspect(name: string, selector: string) {
  await appears(selector)
  await page.waitForFunction(isSettled)
  await page.screenshot({ path: `${PICTURES}/${name.replaceAll('/', '-')}.png` })
  const flaws = (await page.evaluate(findFlaws, selector)) as string[]
  problems.push(...[...flaws, ...errors.splice(0)].map((flaw) => `${name}: ${flaw}`))
}

async function signIn() {
  const { password = '' } =
    directory(sandbox.world).accounts.find(({ loginName }) => loginName === 'demo') ?? {}
  await page.evaluateOnNewDocument(`localStorage.setItem('halvessa-phone:loginType', '"ACCOUNT"')`)
  await page.goto(`${sandbox.url}/#/pages/login/login`)
  await inspect('sign-in', '.page--top')
  await page.type('[aria-label=账号]', 'demo')
  await page.type('[aria-label=密码]', password)
  await page.click('.agreement [role=checkbox]')
  await page.click('[type=submit]')
  await inspect('home', '.page--top:not([data-route*=login])')
}

const samples = await loadSamples()

async function open(path: string) {
  const { query = {} } = samples[path] ?? {}
  const given = typeof query === 'function' ? query(sandbox.world) : query
  await page.evaluate(`lab.reLaunch('/${path}', ${JSON.stringify(given)}).then(() => {})`)
  await inspect(path, '.page--top')
}

/** An engine below the floor is one that fails the test in index.html. */
async function openAsOlderEngine() {
  await page.evaluateOnNewDocument('CSS.supports = () => false')
  await page.evaluate('location.reload()')
  await page.waitForFunction(() => document.body?.innerText.includes('版本过低'))
}

try {
  assert.match(await browser.version(), new RegExp(`/${OLDEST_ENGINES.chrome}\\.`))
  const { ROUTES } = process.env
  const paths = ROUTES ? routePaths.filter((path) => new RegExp(ROUTES).test(path)) : await firstPages()
  await signIn()
  for (const path of [...paths, FORM]) await open(path)
  await page.click('.page--top [aria-label=配种日期]')
  await inspect('popup', '.page--top .van-popup')
  await openAsOlderEngine()
  console.log(`Chromium ${OLDEST_ENGINES.chrome}: opened ${paths.join(', ')}, a form and a popup`)
} catch (error) {
  problems.push(...errors, String((error as Error).stack))
  await page.screenshot({ path: `${PICTURES}/failure.png` })
} finally {
  await browser.close()
  await sandbox.close()
}
if (problems.length) throw new Error(`\n${problems.join('\n')}`)
