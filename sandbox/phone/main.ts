import { startApp } from '@/app/start'
import { installSimulatedPhone } from './install'

installSimulatedPhone()
void startApp()
