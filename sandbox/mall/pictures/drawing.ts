// What the shop's pictures are drawn with.
import { createRequire } from 'node:module'
import type { World } from '../../core/world'

/** The address of a picture that `files.open.get('/mall/…')` serves. */
export const pictureUrl = (world: World, path: string) => `${world.origin}/files/mall/${path}`

export const canvas = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" font-family="'PingFang SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif">${body}</svg>`

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`
export const oval = (x: number, y: number, rx: number, ry: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`
export const disc = (x: number, y: number, radius: number, fill: string) => oval(x, y, radius, radius, fill)
export const shape = (outline: string, fill: string) => `<path d="${outline}" fill="${fill}"/>`
export const stroke = (line: string, color: string, width: number) =>
  `<path d="${line}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`
export const text = (x: number, y: number, words: string, size: number, fill: string, anchor = 'middle') =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="700" fill="${fill}" text-anchor="${anchor}">${words.replace(/[<&]/g, '')}</text>`
export const placed = (x: number, y: number, scale: number, body: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${body}</g>`

/** Fills the whole canvas, from its top left to its bottom right. */
export const backdrop = (from: string, to: string) =>
  `<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><rect width="100%" height="100%" fill="url(#ground)"/>`

/** A "#rrggbb" colour moved towards white (by up to 1) or black (down to -1). */
export function tint(color: string, by: number): string {
  const channels = [1, 3, 5].map((at) => parseInt(color.slice(at, at + 2), 16))
  const moved = channels.map((value) => Math.round(value + (by > 0 ? 255 - value : value) * by))
  return `#${moved.map((value) => value.toString(16).padStart(2, '0')).join('')}`
}

/** One of the app's own icon family, centred on that point. */
export function icon(name: string, x: number, y: number, size: number, color: string) {
  const { icons } = createRequire(import.meta.url)('@iconify-json/mdi/icons.json')
  return placed(x - size / 2, y - size / 2, size / 24, icons[name].body.replaceAll('currentColor', color))
}

/** A pig's face about 100 wide, centred on that point. */
export const pigFace = (x: number, y: number, scale = 1) =>
  placed(
    x,
    y,
    scale,
    shape('M-42-14Q-56-46-40-48-22-46-12-34zM42-14Q56-46 40-48 22-46 12-34z', '#f29aa0') +
      oval(0, 0, 46, 40, '#fbc4c0') +
      oval(0, 12, 19, 14, '#f29aa0') +
      [-1, 1].map((side) => oval(side * 7, 12, 3, 5, '#b85c66') + disc(side * 20, -9, 4, '#4a2c2e')).join(''),
  )
