import { Capacitor } from '@capacitor/core'

export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  name: string
  address: string
}

const GOOD_ENOUGH_M = 100
const PATIENCE_MS = 8000

/** Android first tells where the mobile mast stands, which may be a kilometre off, and then what the satellites say. */
function readInWebView(options: PositionOptions): Promise<GeolocationPosition> {
  let watch = 0
  return new Promise<GeolocationPosition>((resolve, reject) => {
    let best: GeolocationPosition | undefined
    function take(position: GeolocationPosition) {
      if (!best) setTimeout(() => resolve(best!), PATIENCE_MS)
      if (!best || position.coords.accuracy < best.coords.accuracy) best = position
      if (best.coords.accuracy <= GOOD_ENOUGH_M) resolve(best)
    }
    watch = navigator.geolocation.watchPosition(take, (error) => best ?? reject(error), options)
  }).finally(() => navigator.geolocation.clearWatch(watch))
}

async function readPosition(options: PositionOptions): Promise<{ coords: Position }> {
  // On Android the plugin needs Google's services, which most phones in China lack. The web view does not.
  if (Capacitor.getPlatform() === 'android') return readInWebView(options)
  return (await import('@capacitor/geolocation')).Geolocation.getCurrentPosition(options)
}

export const geolocation = {
  /** Rejects when the phone cannot or may not tell. */
  async position(timeout = 15_000): Promise<Position> {
    const { coords } = await readPosition({ enableHighAccuracy: true, timeout })
    return { latitude: coords.latitude, longitude: coords.longitude }
  },
}
