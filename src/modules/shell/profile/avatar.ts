import { settings } from '@/common/settings'

/** The platform writes the file bucket's bare address for a user who has no picture. */
export const ownAvatar = (address?: string | null) =>
  address && address.replace(/\/$/, '') !== settings.fileBucketUrl ? address : ''

export { default as DEFAULT_AVATAR } from './default-avatar.svg'
