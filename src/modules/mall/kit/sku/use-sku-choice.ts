import { computed, reactive, ref, shallowRef } from 'vue'
import type { ProductDetail, Sku } from '@/network/http/mall-api/goods'
import { measuresOf, OUT_OF_STOCK, QUANTITY_TOO_LOW, type DefaultSku } from './sku-rules'

/** Which SKU of some goods the customer has chosen, and how many. What is drawn and what is sent both come from it. */
export function useSkuChoice(defaultSku: DefaultSku) {
  const detail = shallowRef<ProductDetail>()
  /** The chosen option of each attribute. */
  const options = ref<string[]>([])
  /** The customer himself has chosen the SKU. */
  let isPicked = false
  /** 0 while the box is empty. */
  const quantity = ref(1)

  const skus = computed(() =>
    Object.entries(detail.value?.productValue ?? {}).map(([key, sku]): Sku => ({ ...sku, sku: key })),
  )
  const attributes = computed(() => detail.value?.productAttr ?? [])
  const sku = computed(() => skus.value.find((candidate) => candidate.sku === options.value.join()))

  /** The SKU; or, while the options name none, the goods themselves with nothing in stock. */
  const shown = computed(() => {
    const goods = detail.value?.productInfo
    const source: Partial<Sku> = sku.value ?? { ...goods, stock: 0 }
    const image = source.image || goods?.image
    return {
      ...source,
      image,
      stock: source.stock ?? 0,
      name: goods?.name,
      isPaidMember: goods?.isPaidMember,
    }
  })

  /** "20kg,粉料（重量：20kg）" */
  const description = computed(() => {
    const measures = measuresOf(sku.value).join('，')
    return (sku.value?.sku ?? '') + (measures && `（${measures}）`)
  })

  function select(key: string | undefined) {
    options.value = key?.split(',') ?? []
    isPicked = !!key
  }

  return reactive({
    skus,
    attributes,
    options,
    quantity,
    sku,
    shown,
    description,
    select,

    /** Why the choice cannot be sent. A quantity above the stock is the server's to refuse. */
    objection: computed(() =>
      !sku.value?.stock ? OUT_OF_STOCK : quantity.value < 1 ? QUANTITY_TOO_LOW : undefined,
    ),

    /**
     * Takes the goods as the server now has them, and starts from their default SKU unless told what to `keep`: any
     * choice, or any but one of the app's own that has sold out.
     */
    load(loaded: ProductDetail, keep?: 'any' | 'unlessSoldOut') {
      detail.value = loaded
      const isInStock = !!sku.value?.stock && sku.value.groupStock !== 0
      if (keep === 'any' || (keep && (isPicked || isInStock))) return
      select(defaultSku(skus.value)?.sku)
      quantity.value = 1
      isPicked = false
    },

    pick(attributeIndex: number, optionName: string) {
      options.value[attributeIndex] = optionName
      isPicked = true
    },
  })
}

export type SkuChoice = ReturnType<typeof useSkuChoice>
