// The only file that knows Leaflet. It is fetched when the first map opens.
import { circle, circleMarker, divIcon, layerGroup, map as createMap, marker, tileLayer } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import { settings } from '@/common/settings'
import type { Position } from '@/platform'

const MAX_ZOOM = 18
const PIN_PX = 34

export interface Mark extends Position {
  /** Text that always stands above the marker. */
  callout?: string
  /** Of a circle around it, in metres. */
  radius?: number
}

/** Leaflet would look for the tiles of a place off the earth for ever. */
const within = (limit: number, figure: number) => Math.min(limit, Math.max(-limit, Number(figure) || 0))
const pointOf = ({ latitude, longitude }: Position) => ({
  lat: within(90, latitude),
  lng: within(180, longitude),
})

function pinAt(mark: Mark) {
  const icon = divIcon({ className: 'map-pin', iconSize: [PIN_PX, PIN_PX], iconAnchor: [PIN_PX / 2, PIN_PX] })
  const pin = marker(pointOf(mark), { icon, interactive: false, keyboard: false })
  if (!mark.callout) return pin
  // Leaflet would read a string as markup.
  const text = Object.assign(document.createElement('span'), { textContent: mark.callout })
  return pin.bindTooltip(text, { permanent: true, direction: 'top', offset: [0, -PIN_PX] })
}

export function drawMap(element: HTMLElement, onMoved: (centre: Position) => void) {
  const map = createMap(element, {
    zoomControl: false,
    attributionControl: false,
    minZoom: 3,
    trackResize: false,
    // The second half of a double tap on the button that opened the map would move it.
    doubleClickZoom: false,
  })
  tileLayer(settings.mapTileUrl, { maxZoom: MAX_ZOOM }).addTo(map)
  const marked = layerGroup().addTo(map)
  const own = layerGroup().addTo(map)

  map.on('moveend', () => {
    const { lat, lng } = map.getCenter().wrap()
    onMoved({ latitude: lat, longitude: lng })
  })
  map.on('click', ({ latlng }) => map.panTo(latlng))

  return {
    moveTo: (centre: Position, zoom?: number) => void map.setView(pointOf(centre), zoom, { animate: false }),
    mark(mark?: Mark) {
      marked.clearLayers()
      if (!mark) return
      marked.addLayer(pinAt(mark))
      if (mark.radius === undefined) return
      const range = circle(pointOf(mark), { radius: mark.radius, className: 'map-range', interactive: false })
      marked.addLayer(range)
      if (!map.getBounds().contains(range.getBounds())) map.fitBounds(range.getBounds(), { animate: false })
    },
    markOwn(position: Position) {
      own.clearLayers()
      own.addLayer(circleMarker(pointOf(position), { radius: 8, className: 'map-own', interactive: false }))
    },
    resize: () => void map.invalidateSize(),
    remove: () => void map.remove(),
  }
}

export type DrawnMap = ReturnType<typeof drawMap>
