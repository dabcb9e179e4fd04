// Makes `npm start` and `npm test` work on a fresh clone. It runs before any package is there.
import { execSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, lstatSync, readFileSync, writeFileSync } from 'node:fs'
import { findChromium } from './find-chromium.js'

const run = (command) =>
  execSync(command, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })

function installPackages() {
  // Linked packages belong to another checkout, and `npm ci` would empty them there.
  if (lstatSync('node_modules', { throwIfNoEntry: false })?.isSymbolicLink()) return
  const stamp = 'node_modules/.installed-from'
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return
  run('npm ci --no-audit --no-fund')
  writeFileSync(stamp, lock)
}

function installBrowser() {
  const hasApt = existsSync('/usr/bin/apt-get')
  const hasFonts =
    !hasApt || existsSync('/usr/share/doc/fonts-noto-cjk') || existsSync('/usr/share/fonts/opentype/noto')
  if (findChromium() && hasFonts) return
  if (!hasApt) return run('npx playwright install chromium')
  const apt = process.getuid?.() === 0 ? 'apt-get' : 'sudo apt-get'
  const needsBrowser = !findChromium()
  run(`${apt} update && ${apt} install -y fonts-noto-cjk ${needsBrowser ? 'chromium' : ''}`)
  // Only a speed-up, which older releases lack.
  if (needsBrowser) run(`${apt} install -y chromium-headless-shell || true`)
}

installPackages()
if (process.argv.includes('--browser')) installBrowser()
