import { get, postForm, putForm } from './operations'

export default {
  /** The user's network label printers. */
  getPrinterList: get('/api/printer/printerList'),
  /** The user's default printer (printer page). */
  getDefaultPrinter: get('/api/printer/myDefaultPrinter'),
  /** The same, read by every factory test page before printing labels. */
  getPrinter: get('/api/printer/myDefaultPrinter'),
  /**
   * Add or change a printer. Sends `id` (empty for a new printer), `printerName`, `printerIp`,
   * `printerPort`.
   */
  savePrinter: postForm('/api/printer/saveOrUpdate'),
  /** Make a printer the default. Sends `printerId`. */
  setDefaultPrinter: putForm('/api/printer/setDefault'),
  /** Delete a printer. Sends `printerId`. */
  deletePrinter: postForm('/api/printer/del'),
}
