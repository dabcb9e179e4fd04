import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'pages/webview/webview': {
    query: ({ origin }) => ({ title: 'Halvessa用户隐私协议', url: `${origin}/files/legal/privacy` }),
  },
})
