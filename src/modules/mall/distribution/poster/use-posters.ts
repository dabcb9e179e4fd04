import { useMemoize } from '@vueuse/core'
import { reactive, ref, watch } from 'vue'
import { getPosterBanner } from '@/network/http/mall-api/distribution'
import { useAction } from '@/page-kit'
import { savePicture } from '@/platform'
import { showError, withLoading } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { onSignedIn, setDomain, useMallRemote } from '../../kit'
import { drawInvitation, invitationLink } from './draw-invitation'

/** The mall's banners, each made into a poster when it comes on show. */
export function usePosters(inviterKey: string) {
  const mall = useMallStore()
  const swiperIndex = ref(0)
  /** By their banners' addresses. */
  const posters = reactive(new Map<string, string>())
  const banners = useMallRemote(getPosterBanner, {
    immediate: false,
    isEmpty: (list) => !list.length,
    onData: () => void withLoading('海报生成中', currentPoster),
  })
  onSignedIn(() => withLoading('获取中', banners.reload))
  watch(swiperIndex, currentPoster)

  const draw = useMemoize(async (pic: string): Promise<string | undefined> => {
    const link = invitationLink(inviterKey, mall.uid)
    const poster = await drawInvitation(setDomain(pic), link, mall.userInfo.nickname ?? '').catch(showError)
    if (poster) posters.set(pic, poster)
    else draw.delete(pic)
    return poster
  })

  /** Nothing when it cannot be made: the user is told why, and the next call tries again. */
  async function currentPoster() {
    const pic = banners.data?.[swiperIndex.value]?.pic
    return pic && draw(pic)
  }

  const savePhoto = useAction(async () => {
    const poster = await withLoading('海报生成中', currentPoster)
    if (poster) await savePicture(poster, 'poster.jpg', '保存失败')
  })

  return { banners, posters, swiperIndex, savePhoto }
}
