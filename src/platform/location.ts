export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  name: string
  address: string
}

export const geolocation = {
  /** Rejects when the phone cannot or may not tell. */
  async position(timeout = 15_000): Promise<Position> {
    const { Geolocation } = await import('@capacitor/geolocation')
    const { coords } = await Geolocation.getCurrentPosition({ enableHighAccuracy: true, timeout })
    return { latitude: coords.latitude, longitude: coords.longitude }
  },
}
