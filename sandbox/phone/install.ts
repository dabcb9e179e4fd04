import { makeMouseAFinger } from './mouse'

/** Lays the simulated phone over the platform layer. Each `*.ability.ts` file simulates a part of it. */
export function installSimulatedPhone() {
  const abilities = import.meta.glob<() => void>('./*.ability.ts', { eager: true, import: 'default' })
  for (const install of Object.values(abilities)) install()
  if (!('ontouchstart' in window)) makeMouseAFinger()
}
