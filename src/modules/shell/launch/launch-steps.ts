import { farmApi } from '@/network/http/farm-api'
import { system } from '@/platform'
import { showToast } from '@/runtime'

type Sleep = (ms: number) => Promise<void>

const VERSION_ATTEMPTS = 11
/** A server that does not even refuse would keep the user in front of the launch picture for many minutes. */
const PATIENCE_MS = 30_000
const CLIENT_TYPES = { android: 'Android', ios: 'IOS', harmonyos: 'HarmonyOS', other: undefined }

async function networkProblem() {
  try {
    return (await system.isOnline()) ? undefined : '设备未连接到网络'
  } catch (error) {
    console.warn('The phone did not say whether it is online', error)
    return '获取网络类型失败'
  }
}

/** However long it takes, the user is told once. */
export async function waitForNetwork(sleep: Sleep) {
  let problem = await networkProblem()
  showToast(problem, { duration: 2500 })
  while (problem) {
    await sleep(5000)
    problem = await networkProblem()
  }
}

/** Resolves with the platform's answer, or with nothing when every attempt has failed or taken too long. */
export async function askForVersion(sleep: Sleep) {
  let isOver = false
  const timeUp = sleep(PATIENCE_MS).then(() => void (isOver = true))
  for (let attempt = 0; attempt < VERSION_ATTEMPTS && !isOver; attempt++) {
    if (attempt) await sleep(2000)
    const asked = farmApi.getVersion({ userClientTypeEnum: CLIENT_TYPES[system.info().osName] })
    const result = await Promise.race([asked, timeUp])
    if (result?.isOk) return result
    showToast(result?.msg)
  }
}
