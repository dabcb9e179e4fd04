import { openPopup } from '@/runtime'
import WarningAlert from './WarningAlert.vue'

export interface Warning {
  title: string
  text: string
  /** The caption of the button that goes ahead. */
  next: string
  /** @default "下次再说" */
  later?: string
}

/** Asks before a command that cannot be taken back. */
export const confirmWarning = async (warning: Warning) => !!(await openPopup(WarningAlert, warning))
