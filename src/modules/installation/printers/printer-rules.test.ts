import { expect, test } from 'vitest'
import { printerProblem } from './printer-rules'

const SOUND = { printerName: '标签机', printerIp: '192.168.0.255', printerPort: '65535' }
const BAD_IP = '请输入正确的IP地址'
const BAD_PORT = '请输入正确的端口,端口范围为0-65535'

test.each([
  [{}, undefined],
  [{ printerName: '', printerIp: '' }, '请输入打印机名称'],
  [{ printerIp: '', printerPort: '' }, '请输入IP地址'],
  [{ printerIp: '256.1.1.1' }, BAD_IP],
  [{ printerIp: '10.1.1' }, BAD_IP],
  [{ printerIp: '10.1.1.1 ' }, BAD_IP],
  [{ printerPort: '' }, '请输入端口'],
  [{ printerPort: '0' }, BAD_PORT],
  [{ printerPort: '65536' }, BAD_PORT],
  [{ printerPort: '91.5' }, BAD_PORT],
])('a printer with %o: %s', (change, problem) =>
  expect(printerProblem({ ...SOUND, ...change })).toBe(problem),
)
