import { defineSamples } from '../crawl/samples'

export default defineSamples({
  'pages/launch/launch': { as: null, leaves: true },
  'pages/login/login': { as: null },
  'pages/login/forgetpsw': { as: null },
})
