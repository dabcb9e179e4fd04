import type { App } from './app'

/** The one that focuses. The web view would open the other. */
export const MAIN_CAMERA = 'camera2 0, facing back'

/**
 * Gives the phone two cameras at its back, and holds it upright. It names them only once the app has been allowed to
 * open one. Unless they are asked for more, they give 480 × 640.
 */
export async function simulateCameras({ page }: App) {
  const cameras = await page.evaluateHandle((main) => {
    const names = ['camera2 2, facing back', main]
    const view = { picture: new Image(), opened: [] as { name: string; stream: MediaStream }[] }
    navigator.mediaDevices.enumerateDevices = async () =>
      names
        .map((name) => (view.opened.length ? name : ''))
        .map((name) => ({ kind: 'videoinput', label: name, deviceId: name }) as MediaDeviceInfo)
    navigator.mediaDevices.getUserMedia = async (asked) => {
      const { width, height, deviceId: name = names[0]! } = asked?.video as Record<string, never>
      const { ideal: shortSide = 480 } = (height ?? {}) as { ideal?: number }
      const { ideal: longSide = 640 } = (width ?? {}) as { ideal?: number }
      const canvas = Object.assign(document.createElement('canvas'), { width: shortSide, height: longSide })
      const context = canvas.getContext('2d')!
      // As wide as the scanner's frame.
      const side = longSide * 0.28
      context.fillStyle = 'white'
      setInterval(() => {
        context.fillRect(0, 0, shortSide, longSide)
        context.drawImage(view.picture, (shortSide - side) / 2, (longSide - side) / 2, side, side)
      }, 50)
      const stream = canvas.captureStream()
      for (const track of stream.getTracks()) track.getSettings = () => ({ deviceId: name })
      view.opened.push({ name, stream })
      return stream
    }
    return view
  }, MAIN_CAMERA)
  return {
    /** Those that have been opened, oldest first. */
    opened: () => cameras.evaluate(({ opened }) => opened.map(({ name }) => name)),
    running: () =>
      cameras.evaluate(({ opened }) => opened.filter(({ stream }) => stream.active).map(({ name }) => name)),
    /** Holds a picture before them. */
    show: (picture: string) =>
      cameras.evaluate((view, address) => void (view.picture.src = address), picture),
  }
}
