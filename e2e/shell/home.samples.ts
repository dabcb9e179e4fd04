import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'pages/home/site-list/site-list': { reveal: '请选择场地' },
  'pages/webview/webview': {
    query: ({ origin }) => ({ title: 'Halvessa用户隐私协议', url: `${origin}/files/legal/privacy` }),
  },
})
