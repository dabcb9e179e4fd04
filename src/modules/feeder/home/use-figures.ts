import type { FarmResult } from '@/network/http/farm-result'
import { useRemote } from '@/page-kit'
import { showToast, usePage } from '@/runtime'

/** A home's figures. A failure is toasted, and a success without any still shows the page. */
export function useFigures<Figures extends object>(load: () => Promise<FarmResult<Figures>>) {
  const page = usePage()
  return useRemote<Partial<Figures>>(async () => {
    const result = await load()
    if (!result.isOk && page.isOpen.value) showToast(result.msg)
    return { ...result, data: result.data ?? {} }
  })
}
