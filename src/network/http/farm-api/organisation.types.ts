import type { Id } from '@/common/values'

export interface NamedNode {
  id: Id
  name: string
  children?: this[] | null
}

/** A company, or one of its farms. */
export interface FarmTreeNode extends NamedNode {
  /** "1" marks a farm. */
  ext?: string
  disabled?: boolean
}
