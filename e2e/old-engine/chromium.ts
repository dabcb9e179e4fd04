import { chmodSync, existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { brotliDecompressSync } from 'node:zlib'
// This release, the one made for Chromium 88, has types only for its inner files.
import { initializePuppeteerNode } from 'puppeteer-core/lib/cjs/puppeteer/initialize-node.js'

const PACKED = 'node_modules/chrome-aws-lambda/bin/chromium.br'
const BINARY = '.cache/old-engine/chromium'
/** The binary is an early build of 88. These were switched on before that version reached phones. */
const RELEASED_LATER = 'CSSAspectRatioProperty,CSSPseudoIs,CSSPseudoWhere'

function unpack() {
  mkdirSync('.cache/old-engine', { recursive: true })
  writeFileSync(`${BINARY}.part`, brotliDecompressSync(readFileSync(PACKED)))
  chmodSync(`${BINARY}.part`, 0o755)
  renameSync(`${BINARY}.part`, BINARY)
}

export const hasOldChromium = process.platform === 'linux' && process.arch === 'x64'

export function launchOldChromium() {
  if (!existsSync(BINARY)) unpack()
  return initializePuppeteerNode('puppeteer-core').launch({
    executablePath: BINARY,
    args: [
      '--no-sandbox',
      '--no-zygote',
      '--disable-gpu',
      '--disable-software-rasterizer',
      `--enable-blink-features=${RELEASED_LATER}`,
    ],
    defaultViewport: { width: 390, height: 844, isMobile: true, hasTouch: true },
  })
}
