// npm run test:module -- mall   Runs one module's journeys and crawls its pages. `mall/purchase` narrows it further.
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'

const [folder, ...options] = process.argv.slice(2)
if (!folder || !existsSync(`src/modules/${folder}`)) throw new Error('Name a folder of src/modules.')

const { status } = spawnSync('npx', ['playwright', 'test', `e2e/${folder}/`, 'e2e/crawl/', ...options], {
  stdio: 'inherit',
  env: { ...process.env, MODULE: folder },
})
process.exit(status ?? 1)
