import { computed, reactive, watch } from 'vue'
import { ExpressRecordType } from '@/common/mall-codes'
import { getExpressCompanies, getTemplate, type Delivery } from '@/network/http/mall-api/staff-orders'
import { whenReadAgain } from '@/page-kit'
import { showToast } from '@/runtime'
import { useMallRemote } from '../../kit'

/** The express firms and the chosen one's waybill templates. The first of each is written into the delivery. */
export function useExpress(delivery: Delivery) {
  const firms = useMallRemote(getExpressCompanies, {
    onData({ list }) {
      if (list?.[0]) delivery.expressCode ||= list[0].code
      else showToast('请先配置物流公司～')
    },
  })

  const isWaybill = computed(() => delivery.expressRecordType === ExpressRecordType.Waybill)
  const answer = useMallRemote(() => getTemplate(delivery.expressCode), {
    immediate: false,
    onData: ({ data }) => (delivery.expressTempId ||= data?.data?.[0]?.temp_id ?? ''),
  })
  const templates = computed(() => answer.data?.data?.data ?? [])
  watch([isWaybill, () => delivery.expressCode], () => {
    if (!isWaybill.value || !delivery.expressCode) return
    // Those of the firm before must not be sent with this one.
    delivery.expressTempId = ''
    answer.data = undefined
    void answer.refresh()
  })

  /** Resolves whether a parcel may go: one sent before the firms are known would have none for good. */
  const isKnown = async () => firms.fresh || whenReadAgain(firms, () => delivery.expressCode)

  return reactive({
    isWaybill,
    isKnown,
    firms: computed(() => (firms.data?.list ?? []).map(({ name, code }) => ({ label: name, value: code }))),
    templates: computed(() =>
      templates.value.map(({ title, temp_id }) => ({ label: title, value: temp_id })),
    ),
    preview: computed(() => templates.value.find(({ temp_id }) => temp_id === delivery.expressTempId)?.pic),
  })
}
