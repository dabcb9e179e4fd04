import type { Id } from '@/common/values'
import { get, postForm, putForm, repeatable } from './operations'

/** A label printer on the factory's network. The platform does the printing. */
export interface Printer {
  id: Id
  printerName: string
  printerIp: string
  printerPort: number
}

/** A new printer has no `id`. */
export type PrinterDraft = Omit<Printer, 'id'> & { id?: Id }

export default {
  /** All the user's printers. */
  getPrinterList: get<Printer[]>('/api/printer/printerList'),
  /** The user's default printer (printer page). */
  getDefaultPrinter: get<Printer>('/api/printer/myDefaultPrinter'),
  /** The same, read by every factory test page before printing labels. */
  getPrinter: get<Printer>('/api/printer/myDefaultPrinter'),
  /** Add or change a printer. */
  savePrinter: postForm<unknown, PrinterDraft>('/api/printer/saveOrUpdate'),
  /** Make a printer the default. */
  setDefaultPrinter: putForm<unknown, { printerId: Id }>('/api/printer/setDefault'),
  /** Delete a printer. */
  deletePrinter: repeatable.postForm<unknown, { printerId: Id }>('/api/printer/del'),
}
