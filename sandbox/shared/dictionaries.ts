import type { CodeTable } from '@/common/code-tables'
import { CULLING_INDICATORS } from '../production/culling-rules'

/** The platform's dictionaries by type, each value with its label. */
export const DICTIONARIES: Record<string, CodeTable> = {
  elimination_warning_type: Object.fromEntries(
    Object.entries(CULLING_INDICATORS).map(([type, { label }]) => [type, label]),
  ),
  breeding_pig_breed: { 1: '大白', 2: '长白', 3: '杜洛克', 4: '长大二元', 5: '皮特兰' },
}
