import { Capacitor } from '@capacitor/core'

export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  name: string
  address: string
}

async function readPosition(options: PositionOptions): Promise<{ coords: Position }> {
  // On Android the plugin needs Google's services, which most phones in China lack. The web view does not.
  if (Capacitor.getPlatform() === 'android')
    return new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, options),
    )
  return (await import('@capacitor/geolocation')).Geolocation.getCurrentPosition(options)
}

export const geolocation = {
  /** Rejects when the phone cannot or may not tell. */
  async position(timeout = 15_000): Promise<Position> {
    const { coords } = await readPosition({ enableHighAccuracy: true, timeout })
    return { latitude: coords.latitude, longitude: coords.longitude }
  },
}
