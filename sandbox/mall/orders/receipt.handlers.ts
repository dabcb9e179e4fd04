/*
 * Serves a drawn bank receipt as an SVG picture, with labelled rows whose values are plain bars
 * and a ringed success mark.
 */
import { defineHandlers } from '../../core/handlers'
import { svg } from '../../core/helpers'
import { canvas, rect, text } from '../pictures/drawing'

/**
 * Rows are 56 apart and each bar is 40 shorter than the one above: index 3 has its label at y 318
 * and a bar 140 wide.
 */
const row = (label: string, index: number) =>
  text(40, 150 + index * 56, label, 22, '#555b66', 'start') +
  rect(160, 132 + index * 56, 260 - index * 40, 18, '#dfe3ea', 9)

export default defineHandlers(({ files }) => {
  files.open.get('/mall/bank-receipt.svg', () =>
    svg(
      canvas(
        480,
        480,
        rect(0, 0, 480, 480, '#f7f9fc') +
          rect(0, 0, 480, 88, '#2f6fd0') +
          text(240, 56, '银行电子回单', 32, '#fff') +
          ['付款户名', '收款户名', '收款账号', '交易金额'].map(row).join('') +
          '<circle cx="370" cy="390" r="56" fill="none" stroke="#d9402f" stroke-width="5"/>' +
          text(370, 398, '转账成功', 22, '#d9402f'),
      ),
    ),
  )
})
