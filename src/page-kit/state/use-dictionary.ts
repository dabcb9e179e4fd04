import { computed } from 'vue'
import type { Option } from '@/common/code-tables'
import { farmApi } from '@/network/http/farm-api'
import { useRemote } from './use-remote'

/** A server dictionary as choices. Wherever they are offered, a failure is told and they are asked for again. */
export function useDictionary(type: string) {
  const dictionary = useRemote(() => farmApi.getDictData(type))
  return computed((): Option[] =>
    (dictionary.data?.data ?? []).map(({ dictLabel, dictValue }) => ({ label: dictLabel, value: dictValue })),
  )
}
