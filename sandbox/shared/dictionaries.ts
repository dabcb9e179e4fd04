import type { CodeTable } from '@/common/code-tables'

/** The platform's dictionaries by type, each value with its label. */
export const DICTIONARIES: Record<string, CodeTable> = {
  breeding_pig_breed: { 1: '大白', 2: '长白', 3: '杜洛克', 4: '长大二元', 5: '皮特兰' },
}
