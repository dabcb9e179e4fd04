/*
 * Records the live stream's link and shows a toast instead of opening WeChat.
 */
import { livePlayer } from '@/platform'
import { showToast } from '@/runtime'
import { record, simulate } from './phone'

export default function simulateLivePlayer() {
  simulate(livePlayer, {
    async open(link) {
      record('livePlayer', link)
      showToast('模拟手机：已打开微信直播间')
    },
  })
}
