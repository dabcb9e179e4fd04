// Draws the app's icon over the pictures that Capacitor puts into a new project.
import { readdirSync, readFileSync } from 'node:fs'
import sharp from 'sharp'

/** The icon is 96 wide and high, and its corners are 22 round. */
const FRAME = /viewBox="0 0 96 96"(.*?)rx="22"/

interface Look {
  corners?: number
  /** Around the icon, in its own units. */
  margin?: number
  /** Left out, the picture is transparent around the icon. */
  ground?: string
}

/** Each picture keeps its width, and is then as high. */
export async function drawIcon(folder: string, names: RegExp, look: Look = {}) {
  const { corners = 22, margin = 0, ground } = look
  const icon = readFileSync('dist/icon.svg', 'utf8')
  if (!FRAME.test(icon)) throw new Error(`icon.svg has no ${FRAME}`)
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) => names.test(name))
  if (!files.length) throw new Error(`${folder} has no ${names}`)

  const view = `${-margin} ${-margin} ${96 + 2 * margin} ${96 + 2 * margin}`
  for (const name of files) {
    const file = `${folder}/${name}`
    const { width } = await sharp(file).metadata()
    const frame = `width="${width}" height="${width}" viewBox="${view}"$1rx="${corners}"`
    const picture = sharp(Buffer.from(icon.replace(FRAME, frame)))
    await (ground ? picture.flatten({ background: ground }) : picture).png().toFile(file)
  }
}
