/*
 * Lists, saves and deletes the label printers of the calling account and sets its default, working
 * directly on the record that printersOf returns.
 */
import { defineHandlers, refuse } from '../core/handlers'
import { byId, removeById } from '../core/helpers'
import { defaultPrinterOf, printersOf } from './printers'

export default defineHandlers(({ farm }) => {
  farm.get('/api/printer/printerList', (call) => printersOf(call).printers)
  farm.get('/api/printer/myDefaultPrinter', defaultPrinterOf)

  farm.post<Record<string, string | undefined>>('/api/printer/saveOrUpdate', (call) => {
    const { id, printerName = '', printerIp = '', printerPort } = call.body
    const { printers } = printersOf(call)
    const edited = id ? byId(printers, id, '打印机不存在') : undefined
    // The edited printer is left out of the comparison, so it can be saved under its own name.
    if (printers.some((other) => other !== edited && other.printerName === printerName))
      refuse('打印机名称已存在')
    const fields = { printerName, printerIp, printerPort: Number(printerPort) }
    if (edited) Object.assign(edited, fields)
    else printers.push({ id: call.world.nextId(), ...fields })
  })

  farm.put('/api/printer/setDefault', (call) => {
    const own = printersOf(call)
    own.defaultId = byId(own.printers, call.body.printerId, '打印机不存在').id
  })

  // Deleting the default leaves its id behind, which then matches no printer, so the account has
  // no default again.
  farm.post('/api/printer/del', (call) => void removeById(printersOf(call).printers, call.body.printerId))
})
