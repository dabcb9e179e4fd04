/** Lays the simulated phone over the platform layer. Each `*.ability.ts` file simulates a part of it. */
export function installSimulatedPhone() {
  const abilities = import.meta.glob<() => void>('./*.ability.ts', { eager: true, import: 'default' })
  for (const install of Object.values(abilities)) install()
  // Lets a mouse swipe, pull and turn wheels as a finger does.
  if (!('ontouchstart' in window)) void import('@vant/touch-emulator')
}
