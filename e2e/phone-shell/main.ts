// Runs the production build as an installed app, once as on Android and once as on an iPhone. `npm run test:build` makes it.
import { startSandbox } from '../../sandbox/core/server'
import { PASSWORD } from '../../sandbox/accounts/directory'
import { PROJECT_PAGES } from '../../scripts/check-phone-project'
import { startPhone } from './phone'
import type { System } from './plugins'

const FORM = '/production/pages/workbench/pig_leave/add'

const sandbox = await startSandbox({ app: PROJECT_PAGES })

async function tryOut(system: System) {
  const { browser, page, problems } = await startPhone(system, sandbox.url)
  const top = page.locator('.page--top')
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
  try {
    // Android's stores want the app's own questions.
    if (system === 'android') await tap('同意并继续')
    await tap('账号')
    await top.getByLabel('账号', { exact: true }).last().fill('demo')
    await top.getByLabel('密码', { exact: true }).fill(PASSWORD)
    await top.getByRole('checkbox').last().click()
    await tap('登录')
    await top.getByText('生产管理').waitFor()

    await page.evaluate(`location.hash = '${FORM}'`)
    const chooser = page.waitForEvent('filechooser')
    // If a tap fails first, that is the error to report.
    chooser.catch(() => {})
    await tap('添加图片')
    if (system === 'android') {
      await tap('同意')
      await page.getByText('相册').last().click()
    }
    await (await chooser).setFiles('public/icon.svg')
    await top.getByText('1/6').waitFor()
  } catch (error) {
    problems.push(String(error))
  } finally {
    await browser.close()
  }
  return problems.map((problem) => `${system}: ${problem}`)
}

const problems = [...(await tryOut('android')), ...(await tryOut('ios')), ...sandbox.problems]
await sandbox.close()
if (problems.length) throw new Error(`\n${problems.join('\n')}`)
console.log('Phone shell: signed in and sent a photo on Android and on an iPhone')
