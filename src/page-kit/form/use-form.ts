import {
  computed,
  nextTick,
  shallowReactive,
  shallowRef,
  toValue,
  watch,
  type InjectionKey,
  type MaybeRefOrGetter,
  type Ref,
} from 'vue'
import { isHeldBack, showToast } from '@/runtime'
import { formValidator, type Rules } from './validator'

interface FormItem {
  field: () => string | undefined
  element: Readonly<Ref<HTMLElement | null>>
}

/** What a form's items need of it. */
export interface FormLink {
  items: Set<FormItem>
  error: Ref<{ field: string; text: string } | undefined>
}

export const formKey: InjectionKey<FormLink> = Symbol('form')

/** Validation for a `<SimpleForm :form>`. Only the fields whose items are drawn take part. */
export function useForm<Values extends object>(values: MaybeRefOrGetter<Values>, rules: Rules<Values>) {
  const validator = formValidator(rules)
  const items = shallowReactive(new Set<FormItem>())
  const error: FormLink['error'] = shallowRef()
  const validate = () =>
    validator.check(
      toValue(values),
      [...items].flatMap(({ field }) => field() ?? []),
    )
  const ready = computed(validate)

  watch(
    () => toValue(values),
    () => (error.value = undefined),
    { deep: true, flush: 'sync' },
  )

  /** Marks the first failing field, scrolls to it and reports its message: in a toast, unless told otherwise. */
  function check(report: (message: string) => unknown = showToast): boolean {
    if (isHeldBack()) return false
    if (validate()) return true
    const [field, text] = [validator.errorField ?? '', validator.errorMsg ?? '']
    error.value = { field, text }
    const item = [...items].find((candidate) => candidate.field() === field)
    void nextTick(() => item?.element.value?.scrollIntoView({ block: 'center', behavior: 'smooth' }))
    report(text)
    return false
  }

  return {
    items,
    error,
    validator,
    check,
    /** Whether a check would pass now. */
    get ready() {
      return ready.value
    },
  }
}
