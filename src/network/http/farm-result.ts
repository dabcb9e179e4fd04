import type { Unanswered } from './transport'

/** The `refusal` of a file that is too large, or that the phone cannot read. Sent again, it would fail again. */
export const UNSENDABLE = 413

/** What every call of the farm platform completes with. `Doubt` is what a lost answer of this call would mean. */
export interface FarmResult<Data = unknown, Doubt extends Unanswered = Unanswered> {
  isOk: boolean
  /** 200 on success; 404 for every failure without a usable answer, the platform's refusals included. */
  code: number
  msg: string
  /** Even a success may come without data. */
  data?: Data | null
  /** The code of whoever has refused, mostly the platform's own. */
  refusal?: number
  /** No answer came, so the request may have been carried out all the same. */
  unanswered?: Doubt
}

/** Of a call that does no harm when it is sent twice. */
export type RepeatableResult<Data = unknown> = FarmResult<Data, 'repeatable'>

/** A success that took no call of its own. */
export const success = <Data>(data?: Data): RepeatableResult<Data> => ({
  isOk: true,
  code: 200,
  msg: '',
  data,
})

export const failure = <Doubt extends Unanswered = 'repeatable'>(
  msg?: string,
  why: Pick<FarmResult<never, Doubt>, 'refusal' | 'unanswered'> = {},
): FarmResult<never, Doubt> => ({ isOk: false, code: 404, msg: msg || '系统异常', ...why })

type DataOf<Calls> = {
  -readonly [K in keyof Calls]: Calls[K] extends Promise<FarmResult<infer D>> ? D | null | undefined : never
}

/** Several calls as one: each call's data in order, or the first failure as soon as it comes. */
export function joinFarmRequests<const Calls extends readonly Promise<FarmResult>[]>(
  calls: Calls,
): Promise<FarmResult<DataOf<Calls>>> {
  return new Promise((resolve) => {
    let last = { code: 200, msg: '操作成功' }
    const watched = calls.map(async (call) => {
      const { data, ...outcome } = await call
      if (outcome.isOk) last = { code: outcome.code, msg: outcome.msg }
      else resolve(outcome)
      return data
    })
    void Promise.all(watched).then((data) => resolve({ isOk: true, ...last, data: data as DataOf<Calls> }))
  })
}
