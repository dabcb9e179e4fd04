import { ref } from 'vue'
import type { Option } from '@/common/code-tables'
import { farmApi } from '@/network/http/farm-api'

/** A server dictionary as choices. It stays empty, without a message, when it cannot be loaded. */
export function useDictionary(type: string) {
  const options = ref<Option[]>([])
  void farmApi.getDictData(type).then(({ data }) => {
    options.value = (data?.data ?? []).map(({ dictLabel, dictValue }) => ({
      label: dictLabel,
      value: dictValue,
    }))
  })
  return options
}
