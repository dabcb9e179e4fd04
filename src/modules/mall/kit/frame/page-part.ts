import { hasInjectionContext, inject, type InjectionKey } from 'vue'

export const partKey: InjectionKey<(load: Promise<unknown>) => void> = Symbol('page part')

/** For a load that gives the calling component its height. The `PagePart` that it stands in has not settled before. */
export function settlesWith(load: Promise<unknown>) {
  if (hasInjectionContext()) inject(partKey, undefined)?.(load)
}
