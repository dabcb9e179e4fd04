import { farmApi } from '@/network/http/farm-api'
import { usePageList } from '@/record-kit'

export const useImmuneItems = () =>
  usePageList('immune items', farmApi.getImmuneItem, ({ id, itemName }) => ({ value: id, label: itemName }))
