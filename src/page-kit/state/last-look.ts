import { readSignedIn } from '@/network/http/farm-client'
import { failure, type FarmResult } from '@/network/http/farm-result'
import { currentPages, showNotice, whileWatched, withLoading, writeRefused } from '@/runtime'
import { isInDoubt } from './submit'

/** What the user is told, if there is anything to tell. */
export type News = string | false | void

const PATIENCE_MS = 5000
const tooLate = () => new Promise<FarmResult<never>>((resolve) => setTimeout(resolve, PATIENCE_MS, failure()))

/**
 * A form's last step before it sends what rests on other records, for a colleague may have moved the sow, weaned her
 * litter or taken the goods:
 *
 *     ready: lastLook(load, (goods, { left }) => hasChanged(left, goods.left) && `库存已更新为${goods.left}`),
 *
 * `newsOf` says what has changed since the user chose, perhaps by his own save whose answer was lost. He is told once, and
 * his next tap sends. What can't be read, comes too late or isn't there holds nothing up: then the platform judges. A user
 * who has left meanwhile sends nothing.
 */
export function lastLook<Data, Values = void>(
  load: (values: Values) => Promise<FarmResult<Data>>,
  newsOf: (now: Data, values: Values) => News | News[],
): (values: Values) => Promise<boolean> {
  let told = ''
  return async (values) => {
    const look = () => Promise.race([readSignedIn(() => load(values)), tooLate()])
    const answer = await whileWatched(() => withLoading('加载中', look))
    if (!answer) return false
    const news = answer.data ? [newsOf(answer.data, values)].flat().filter(Boolean).join('，') : ''
    if (!news || news === told) return true
    told = news
    writeRefused.emit()
    const source = isInDoubt(currentPages().at(-1)) ? '，可能是您上次保存的结果' : ''
    await showNotice('提示', `${news}${source}，请确认后再保存`)
    return false
  }
}
