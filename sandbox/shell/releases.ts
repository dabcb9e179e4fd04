import type { AppVersion } from '@/network/http/farm-api/shell/account'
import manifest from '../../package.json' with { type: 'json' }
import { defineState } from '../core/world'

/** The version that the platform offers: this one, so only an older phone is asked to update. */
export const newestRelease = defineState((world): AppVersion => ({
  version: manifest.version,
  updateType: 0,
  tips: '1. 料塔余量支持实时刷新\r\n\t2. 配种、分娩记录可批量录入\r\n\t3. 修复了一些已知问题',
  wgt: `${world.origin}/files/packages/pages.zip`,
  download: `${world.origin}/files/packages/halvessa.apk`,
  outDownloadUrl: `${world.origin}/files/stores/android`,
}))
