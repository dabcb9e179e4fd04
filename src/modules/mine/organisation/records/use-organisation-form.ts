import { ref, type Ref } from 'vue'
import type { Part } from '@/common/lay-over'
import { deepCopy, type Id } from '@/common/values'
import { sharedForm, useForm, useLeaveGuard, useSave, type Rules } from '@/page-kit'
import { refreshList, showToast, usePage } from '@/runtime'
import type { Owner } from '../lists/list-kind'
import { LEAVE_MS, refreshDetail, useRecord, type Call } from './use-record'

/** What sets one of the organisation's forms apart from the others. */
export interface FormKind<Values> {
  blank: (owner: Owner) => Values
  load: (id: Id) => Call<Values>
  /** Makes the form's values of a loaded record. */
  adopt?: (record: Values) => Values
  /** What an administrator judges by. */
  parts: Part<Values>[]
  rules: Rules<Values>
  /** Checked only once all of `rules` hold. */
  formats?: Rules<Values>
  add: (values: Values) => Call
  edit: (id: Id, values: Values) => Call
}

/**
 * A form that edits the record named by the page's `id`, or adds one to the company in its `item`.
 * `onEdited` runs after a saved edit; by resolving true it takes over what happens next.
 */
export function useOrganisationForm<Values extends { id?: Id }>(
  kind: FormKind<Values>,
  onEdited?: (before: Values) => Promise<boolean> | void,
) {
  const page = usePage()
  const { id } = page.query
  const owner = id ? { companyId: '', companyName: '' } : page.handed<Owner>('item')
  const values = ref(kind.blank(owner)) as Ref<Values>
  const shared = sharedForm({
    rows: () => [values.value],
    fill: (data: Values) => (values.value = deepCopy(kind.adopt?.(data) ?? data)),
    parts: kind.parts,
  })
  useLeaveGuard(shared.isEdited)
  const record = id ? useRecord(kind.load, { onData: shared }) : undefined

  const form = useForm(values, kind.rules)
  for (const [field, rule] of Object.entries(kind.formats ?? {})) form.validator.join(field, rule)

  const save = useSave({
    ready: async () => form.check() && (!record || shared.isCurrent(record)),
    send: () => (id ? kind.edit(id, { ...values.value, id: undefined }) : kind.add(values.value)),
    async success({ msg }) {
      if (record?.data && (await onEdited?.(record.data))) return
      showToast(msg)
      refreshList.emit()
      refreshDetail.emit()
    },
    failure: 'toast',
    event: null,
    backAfter: LEAVE_MS,
  })

  return { values, editing: !!id, frame: { record, form, save } }
}
