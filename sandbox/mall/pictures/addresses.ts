import type { World } from '../../core/world'
import { pictureUrl } from './drawing'

export const goodsPicture = (
  world: World,
  productId: number,
  view: 'main' | 'features' | 'poster' = 'main',
) => pictureUrl(world, `goods/${productId}/${view}.svg`)

export const shopPicture = (world: World, merId: number, view: 'avatar' | 'logo' | 'ground' | 'cover') =>
  pictureUrl(world, `shops/${merId}/${view}.svg`)

/** A different face for every number. */
export const avatarPicture = (world: World, number: number) => pictureUrl(world, `avatars/${number}.svg`)

/** Any icon of the app's family, in a "#rrggbb" colour. */
export const iconPicture = (world: World, name: string, color: string) =>
  pictureUrl(world, `icons/${color.slice(1)}/${name}.svg`)
