/*
 * Puts a fixed text in place of a logged-off user's nickname.
 */
import type { CommunityUser } from '@/network/http/mall-api/community'

export const nameOf = ({ isLogoff, nickname }: CommunityUser) => (isLogoff ? '用户已注销' : nickname)
