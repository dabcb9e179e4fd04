import { showToast } from '@/runtime'
import { useUserStore } from '@/store/user'

/** What every part of the kit knows of towers, silos or lidded towers. Each part's descriptor extends it. */
export interface DeviceFamily {
  /** What the pages call one of them: "料塔", "筒仓". */
  noun: string
  /** The family's permission codes all begin with this: "tower_". */
  codePrefix: string
}

/** Whether the user holds the family's code: `may(towerFamily, 'calibrate')`. No code is always held. */
export const may = (family: Pick<DeviceFamily, 'codePrefix'>, code?: string) =>
  !code || useUserStore().hasPermission(family.codePrefix + code)

/** As `may`, for the moment of acting: a user without the code is told so. */
export function permits(
  family: Pick<DeviceFamily, 'codePrefix'>,
  code?: string,
  refusal = '您暂无权限',
): boolean {
  const allowed = may(family, code)
  if (!allowed) showToast(refusal)
  return allowed
}
