import { farmApi } from '@/network/http/farm-api'
import { rowsOf } from '@/page-kit'
import { usePageList } from '@/record-kit'

export const useImmuneItems = () =>
  usePageList('immune items', async () =>
    rowsOf((await farmApi.getImmuneItem()).data).map(({ id, itemName }) => ({ value: id, label: itemName })),
  )
