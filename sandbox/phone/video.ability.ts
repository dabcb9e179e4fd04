import { media } from '@/platform'
import clipUrl from '../mall/pages/lesson.webm?url'
import { record, setting, simulate } from './phone'

/**
 * `videoBytes` is the size of a video that the user picks at once, or null for a choice that is given up. The
 * video is a short clip that plays, padded to that size. While it is unset the browser's file chooser opens.
 */
export default function simulateVideoChooser() {
  const real = { ...media }
  simulate(media, {
    async chooseVideo(source) {
      record('chooseVideo', source)
      const bytes = setting<number | null | undefined>('videoBytes', undefined)
      if (bytes === undefined) return real.chooseVideo(source)
      if (bytes === null) return undefined
      const clip = await (await fetch(clipUrl)).blob()
      const padding = new Uint8Array(Math.max(0, bytes - clip.size))
      return new File([clip, padding], 'video.mp4', { type: 'video/webm' })
    },
  })
}
