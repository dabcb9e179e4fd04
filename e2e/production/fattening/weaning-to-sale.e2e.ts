import { stockOf } from '../../../sandbox/production/dashboard/dashboard.handlers'
import { pendingSows } from '../../../sandbox/production/herd/views'
import { expect, test } from '../../support'
import { breedingHerd, chooseHouse, openPig, saveAndReturn, WORKBENCH } from '../steps'

const HOME = '/production/pages/productionpage'
const NURSERY = `${WORKBENCH}/nursery_pig/index`
const FATTENING = `${WORKBENCH}/pig_pork_stock/index`

test('a litter goes from weaning through nursery and fattening to its sale, and the dashboard follows', async ({
  app,
  sandbox,
}) => {
  test.slow()
  const herd = breedingHerd(sandbox.world)
  const { child, hog } = stockOf(herd)
  const entry = (ring: string, name: string) =>
    app
      .button(new RegExp(`^${name} \\d`), app.screen.getByRole('figure', { name: ring, exact: true }))
      .locator('b')
  const figure = async (ring: string, name: string) => Number(await entry(ring, name).innerText())
  const showChart = (name: string) =>
    app.screen.getByRole('region', { name: '生产汇总' }).getByRole('radio', { name, exact: true }).click()

  async function expectStock(nursery: number, fattening: number) {
    await app.open(HOME)
    await expect(entry('总存栏', '保育仔猪')).toHaveText(String(child + nursery))
    await expect(entry('总存栏', '肥猪')).toHaveText(String(hog + fattening))
  }

  async function recordLeave(count: string, type: string, back: string) {
    await app.tap('去离场')
    await app.field('离场数量').fill(count)
    await app.choose('离场类型', type)
    await saveAndReturn(app, back)
  }

  await expectStock(0, 0)
  const sold = await figure('今日', '肥猪')
  await showChart('离场')
  const lost = await figure('其他', '保育仔猪')

  const [sow] = pendingSows(herd, 'weaning')
  await openPig(app, sandbox.world, sow?.earNumber ?? '')
  await app.tap('去断奶')
  await app.field('断奶仔猪数').fill('9')
  await app.field('断奶窝重（kg）').fill('60')
  await app.choose('猪群', '新增群号')
  await app.field('新增群号').fill('一窝')
  await chooseHouse(app, '断奶仔猪转入栋舍', '保育舍', '保育二舍')
  await chooseHouse(app, '断奶母猪转入栋舍', '配种舍', '配种二舍')
  await saveAndReturn(app, `${WORKBENCH}/breeding_pig/record_detail`)
  await expectStock(9, 0)

  await entry('总存栏', '保育仔猪').click()
  await app.row('一窝').click()
  await recordLeave('1', '其他', NURSERY)
  await expect(app.row('一窝')).toContainText('仔猪数：8')
  await app.tap('转育肥')
  await app.field('转育肥数').fill('8')
  await app.choose('品种', '长白')
  await app.choose('育肥猪群', '新增群号')
  await app.field('新增群号').fill('一窝育肥')
  await chooseHouse(app, '转入栋舍', '育肥舍', '育肥一舍')
  await saveAndReturn(app, NURSERY)
  await expectStock(0, 8)

  await entry('总存栏', '肥猪').click()
  await app.row('一窝育肥').click()
  await recordLeave('8', '出栏', FATTENING)
  await expect(app.row('一窝育肥')).toHaveCount(0)
  await expectStock(0, 0)
  await expect(entry('今日', '肥猪')).toHaveText(String(sold + 8))
  await entry('今日', '肥猪').click()
  await expect(app.rows).toHaveText([/一窝育肥.*离场数量：8.*出栏/, new RegExp(`离场数量：${sold}.*出栏`)])
  await app.back()
  await showChart('离场')
  await expect(entry('其他', '保育仔猪')).toHaveText(String(lost + 1))
})
