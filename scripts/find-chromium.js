import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

// The headless shell comes first: without a browser window to set up, it runs the journeys in a third of the time.
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome']

/** The browser named by `CHROMIUM`, or the best on the PATH. */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const candidates = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)))
  return process.env.CHROMIUM || candidates.find((file) => existsSync(file))
}
