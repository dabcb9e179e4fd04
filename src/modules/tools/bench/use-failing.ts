import { reactive } from 'vue'
import type { Id } from '@/common/values'
import type { BenchRecord, Verdict } from '@/network/http/farm-api/factory/factory.types'
import { useAction } from '@/page-kit'
import { deviceName } from './bench-lines'

/** The dialog in which a device is failed with a reason. `record` resolves whether the platform took it. */
export function useFailing(record: (verdict: Verdict) => Promise<boolean>) {
  let id: Id = ''
  const failing = reactive({
    show: false,
    about: [] as string[],
    remark: '',
    open(row: BenchRecord) {
      id = row.id
      Object.assign(failing, { about: deviceName(row), remark: '', show: true })
    },
    confirm: useAction(async () => {
      if (await record({ id, remark: failing.remark, pass: false })) failing.show = false
    }),
  })
  return failing
}
