import { execSync } from 'node:child_process'

export const APP_FOLDER = '.cache/journeys'

/** The sandbox build with Vue's warnings left in and the lab's pages added. SKIP_BUILD=1 reuses the last one. */
export default function buildApp() {
  if (process.env.SKIP_BUILD) return
  execSync(`npx vite build --mode sandbox --outDir ${APP_FOLDER} --logLevel warn`, {
    stdio: 'inherit',
    env: { ...process.env, NODE_ENV: 'development', APP_ENTRY: '/e2e/lab/main.ts' },
  })
}
