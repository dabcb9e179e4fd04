import { existsSync, readdirSync, writeFileSync } from 'node:fs'

export const SCREENSHOT_FOLDER = '.cache/screenshots'

/** After a crawl with SCREENSHOTS=1, lays every saved page side by side. */
export default function writeContactSheet() {
  if (!process.env.SCREENSHOTS || !existsSync(SCREENSHOT_FOLDER)) return
  const figures = readdirSync(SCREENSHOT_FOLDER)
    .filter((name) => name.endsWith('.png'))
    .map((name) => `<figure><img src="${name}" alt=""><figcaption>${name.slice(0, -4)}</figcaption></figure>`)
  const style = `
    body { display: grid; grid-template-columns: repeat(auto-fill, 260px); gap: 16px; background: #ccc; font: 12px sans-serif }
    figure { margin: 0; overflow-wrap: anywhere }
    img { width: 100% }`
  const sheet = `${SCREENSHOT_FOLDER}/index.html`
  writeFileSync(sheet, `<!doctype html><meta charset="utf-8"><style>${style}</style>${figures.join('\n')}`)
  console.log(`Contact sheet: ${sheet}`)
}
