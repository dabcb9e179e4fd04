/*
 * Answers the version check and serves the package, store, guide and legal pages as short
 * demonstration texts. All its routes are registered through open, and the package and store
 * routes match the paths that newestRelease hands out.
 */
import { defineHandlers } from '../core/handlers'
import { notice } from '../core/helpers'
import { newestRelease } from './releases'

export default defineHandlers(({ farm, files }) => {
  farm.open.get('/api/version', ({ world }) => newestRelease(world))
  // The name is not looked at: each package is the same line of text.
  files.open.get('/packages/:name', () => new Response('A package for the simulated phone'))
  files.open.get('/stores/:system', () => notice('Halvessa', '这里是应用商店的演示页面。'))

  files.open.get('/guide/:chapter', ({ params }) =>
    notice(`使用说明 第${Number(params.chapter)}章`, '这里是使用说明的演示页面，正式环境中显示在线文档。'),
  )
  files.open.get('/legal/agreement', () =>
    notice('用户协议', '您在使用本应用时应如实填写生产数据，并妥善保管账号和密码。本页为演示内容。'),
  )
  files.open.get('/legal/privacy', () =>
    notice(
      '隐私政策',
      '我们只在提供服务所必需的范围内收集和使用您的信息，不会出售给任何第三方。本页为演示内容。',
    ),
  )
})
