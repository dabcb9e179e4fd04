import { pictureLayer } from '../blocks'

/** A shop's picture, dark enough for white text. */
export const shopGround = (picture?: string) => ({
  background: `linear-gradient(#0003, #0000004d), ${pictureLayer(picture)} top / cover var(--color-dark)`,
})
