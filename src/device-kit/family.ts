import { showToast } from '@/runtime'
import type { PermissionCode } from '@/store/permission-codes'
import { useUserStore } from '@/store/user'

type CodePrefix = 'tower_' | 'sk_tower_' | 'dr_granary_'

type WithoutPrefix<Code> = Code extends `${CodePrefix}${infer Rest}` ? Rest : never

/** A permission code without its family's prefix: "calibrate". */
export type DeviceCode = WithoutPrefix<PermissionCode>

/** What every part of the kit knows of towers, silos or lidded towers. Each part's descriptor extends it. */
export interface DeviceFamily {
  /** What the pages call one of them: "料塔", "筒仓". */
  noun: string
  /** The family's permission codes all begin with this: "tower_". */
  codePrefix: CodePrefix
}

/** Whether the user holds the family's code: `may(towerFamily, 'calibrate')`. No code is always held. */
export const may = (family: Pick<DeviceFamily, 'codePrefix'>, code?: DeviceCode) =>
  !code || useUserStore().hasPermission((family.codePrefix + code) as PermissionCode)

/** As `may`, for the moment of acting: a user without the code is told so. */
export function permits(
  family: Pick<DeviceFamily, 'codePrefix'>,
  code?: DeviceCode,
  refusal = '您暂无权限',
): boolean {
  const allowed = may(family, code)
  if (!allowed) showToast(refusal)
  return allowed
}
