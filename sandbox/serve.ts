// `npm start` and, with --dev, `npm run dev`.
import { PASSWORD } from './accounts/directory'
import { startSandbox } from './core/server'

async function developmentServer() {
  // Loading Vite inside the function keeps it out of a start without --dev, which hands
  // startSandbox a folder path.
  const { createServer } = await import('vite')
  return (
    await createServer({ mode: 'sandbox', server: { middlewareMode: true, hmr: { host: '127.0.0.1' } } })
  ).middlewares
}

const app = process.argv.includes('--dev') ? await developmentServer() : '.cache/sandbox'
const { url, world } = await startSandbox({ app, port: Number(process.env.PORT ?? 5173), log: console.log })
// The partner silos' list starts their slow drawing down only when this is set.
world.lively = true

console.log(
  `\nHalvessa is running at ${url}\nSign in as demo / ${PASSWORD}, with the box under the button ticked\n`,
)
