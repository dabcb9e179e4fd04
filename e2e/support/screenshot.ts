// npm run screenshot -- <address>…   Saves each page, signed in as demo (or $AS), under .cache/screenshots.
import { chromium } from '@playwright/test'
import { startSandbox } from '../../sandbox/core/server'
import { App } from './app'
import { launchOptions, phoneContext } from './browser'
import buildApp, { APP_FOLDER } from './build'

buildApp()
const sandbox = await startSandbox({ app: APP_FOLDER, log: console.log })
const browser = await chromium.launch(launchOptions)
const app = new App(await browser.newPage({ ...phoneContext, reducedMotion: 'reduce' }), sandbox)

for (const address of process.argv.slice(2)) {
  const path = `.cache/screenshots/${address.replace(/\W+/g, '-').replace(/^-/, '').slice(0, 120)}.png`
  await app.open(address, { as: process.env.AS === '' ? null : process.env.AS })
  await app.page.waitForLoadState('networkidle')
  await app.page.screenshot({ path })
  console.log(path, ...app.errors.splice(0))
}
await browser.close()
await sandbox.close()
