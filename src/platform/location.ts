import { bridge } from './ability'

export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  name: string
  address: string
}

const plugin = bridge<{
  choosePlace(options: Partial<Position>): Promise<{ place?: Place }>
  showPlace(options: Place): Promise<void>
}>('HalvessaMaps')

export const geolocation = {
  /** Rejects when the phone cannot or may not tell. */
  async position(timeout = 15_000): Promise<Position> {
    const { Geolocation } = await import('@capacitor/geolocation')
    const { coords } = await Geolocation.getCurrentPosition({ enableHighAccuracy: true, timeout })
    return { latitude: coords.latitude, longitude: coords.longitude }
  },

  /** Opens the map at `near`, or at the phone's position. Resolves with nothing when the user cancels. */
  choosePlace: async (near?: Position): Promise<Place | undefined> =>
    (await plugin().choosePlace(near ?? {})).place,

  showPlace: async (place: Place): Promise<void> => plugin().showPlace(place),
}
