import { computed, reactive, ref } from 'vue'
import { sameId, type Id } from '@/common/values'
import { deleteBankApi, getBankListApi, type BankCard } from '@/network/http/mall-api/service-provider'
import { useAction } from '@/page-kit'
import { openPopup, showConfirm } from '@/runtime'
import { useMallRemote, write } from '../../kit'
import CardEditor from './CardEditor.vue'
import { cardText } from './withdrawal-rules'

export type BankCards = ReturnType<typeof useBankCards>

/**
 * The saved cards and the chosen one. They may be changed here and elsewhere, so the choice is only an id, and the list
 * is read again after every attempt to change it.
 */
export function useBankCards(banks: () => string[]) {
  const source = useMallRemote(getBankListApi)
  const list = computed(() => source.data ?? [])
  const selectBankId = ref<Id>()
  const chosen = computed(() => list.value.find(({ id }) => sameId(id, selectBankId.value)))

  async function edit(card?: BankCard) {
    await openPopup(CardEditor, { card, banks })
    await source.reload()
  }

  const remove = useAction(async (card: BankCard) => {
    const about = [cardText(card), card.realName]
    if (!(await showConfirm('删除确认', '是否确认删除银行卡？', { about }))) return
    await write(() => deleteBankApi(card.id), '银行卡删除成功', '删除中')
    await source.reload()
  })

  return reactive({
    source,
    list,
    chosen,
    edit,
    remove,
    choose: ({ id }: BankCard) => (selectBankId.value = id),
  })
}
