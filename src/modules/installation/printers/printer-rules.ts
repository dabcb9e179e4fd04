import type { Problem } from '@/page-kit'

const isWithin = (digits: string, min: number, max: number) =>
  /^\d+$/.test(digits) && Number(digits) >= min && Number(digits) <= max

const isIpAddress = (text: string) =>
  /^\d{1,3}(\.\d{1,3}){3}$/.test(text) && text.split('.').every((group) => isWithin(group, 0, 255))

export function printerProblem(typed: Record<'printerName' | 'printerIp' | 'printerPort', string>): Problem {
  if (!typed.printerName) return '请输入打印机名称'
  if (!typed.printerIp) return '请输入IP地址'
  if (!isIpAddress(typed.printerIp)) return '请输入正确的IP地址'
  if (!typed.printerPort) return '请输入端口'
  if (!isWithin(typed.printerPort, 1, 65535)) return '请输入正确的端口,端口范围为0-65535'
}
