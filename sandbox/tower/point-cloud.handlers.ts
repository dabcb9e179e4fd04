// Stands in for the web page that shows a radar's scan.
import { defineHandlers } from '../core/handlers'
import { times } from '../core/helpers'

/** A bin's wall and hopper as rings of points, coloured by height. */
const POINTS = times(34, (ring) => {
  const radius = ring < 22 ? 110 : 110 - (ring - 21) * 8
  return times(56, (step) => {
    const angle = ((step + ring / 3) / 56) * 2 * Math.PI
    const [x, y] = [radius * Math.cos(angle), ring * 11 + radius * 0.25 * Math.sin(angle)]
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="1.2" fill="hsl(${200 - ring * 5.5} 90% 60%)"/>`
  }).join('')
}).join('')

const PAGE = `<!doctype html><meta name="viewport" content="width=device-width"><title>Point cloud</title>
<body style="margin:0;background:#10151d"><svg viewBox="-160 -90 320 540" style="display:block;width:100vw;height:100vh">${POINTS}</svg>`

export default defineHandlers(({ files }) => {
  files.open.get(
    '/Three',
    () => new Response(PAGE, { headers: { 'content-type': 'text/html; charset=utf-8' } }),
  )
})
