// The app on the simulated phone, with the bare page that it is timed against.
import '../sandbox/phone/main'
import './handle'

const fetchBarePage = () => import('./bare/show')

declare global {
  interface Window {
    fetchBarePage: typeof fetchBarePage
  }
}

window.fetchBarePage = fetchBarePage
