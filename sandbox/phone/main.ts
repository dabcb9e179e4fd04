import { startApp } from '@/app/start'
import { lastingStorage } from '@/runtime'
import { installSimulatedPhone } from './install'

installSimulatedPhone()
// The account that `npm start` prints has a password, so the sign-in page opens as after such a sign-in.
if (!lastingStorage.get('loginType')) lastingStorage.set('loginType', 'ACCOUNT')
void startApp()
