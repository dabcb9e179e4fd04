/*
 * Builds the menu entries of the feeder homes. `entry` joins a name with its icon and colour from
 * `LOOKS` and with a function that navigates to its path. The name serves both as the label and as
 * the key, so entries of the same name look alike in each menu, wherever they lead.
 */
import type { Component } from 'vue'
import IconAssembly from '~icons/mdi/clipboard-check-outline'
import IconStrategy from '~icons/mdi/clipboard-text-outline'
import IconTimer from '~icons/mdi/clock-outline'
import IconManual from '~icons/mdi/gesture-tap'
import IconLine from '~icons/mdi/pipe'
import IconHost from '~icons/mdi/router-wireless'
import IconAmount from '~icons/mdi/scale'
import { PALETTE } from '@/common/palette'
import type { Entry } from '@/device-kit'
import { navigateTo, type PagePath } from '@/runtime'

/**
 * `satisfies` checks the shape of each look but keeps the exact keys, so `entry` refuses a name
 * that has no look here.
 */
const LOOKS = {
  主机状态: { icon: IconHost, color: PALETTE.blue },
  定时下料: { icon: IconTimer, color: PALETTE.teal },
  手动下料: { icon: IconManual, color: PALETTE.orange },
  料线: { icon: IconLine, color: PALETTE.cyan },
  默认饲喂量: { icon: IconAmount, color: PALETTE.amber },
  饲喂策略: { icon: IconStrategy, color: PALETTE.violet },
  装配检测: { icon: IconAssembly, color: PALETTE.green },
} satisfies Record<string, { icon: Component; color: string }>

const entry = (name: keyof typeof LOOKS, path: PagePath): Entry => ({
  name,
  ...LOOKS[name],
  // Navigation waits for the call of `open`; building a menu goes nowhere.
  open: () => navigateTo(path),
})

export const gestationMenu = [
  entry('主机状态', '/feeder/pages/host-status/host-status-page'),
  entry('定时下料', '/feeder/pages/regular-feeding/regular-feeding-page'),
  entry('手动下料', '/feeder/pages/manual-feeding/manual-feeding'),
  entry('料线', '/feeder/pages/materia-line/materia-line'),
  entry('默认饲喂量', '/feeder/pages/default-feed-count/default-feed-count-page'),
  entry('饲喂策略', '/feeder/pages/feed-tactics/feed-tactics-page'),
  entry('装配检测', '/feeder/pages/assembly-testing/assembly-testing-page'),
]

/**
 * Shared by both variants of `dailyOption`, since its path is the same in each.
 */
const manualFeeding = entry('手动下料', '/feeder/pages/brith-manual-feeding/brith-manual-feeding')

/**
 * Both variants have three entries. “主机状态” leads to a different path in each, “饲喂策略” appears just
 * for `isQZ`, and “定时下料” just without it.
 */
export const dailyOption = (isQZ: boolean) =>
  isQZ
    ? [
        entry('主机状态', '/feeder/pages/brith-host-status/qz-host-status-page'),
        manualFeeding,
        entry('饲喂策略', '/feeder/pages/brith-feed-tactics/tactics'),
      ]
    : [
        entry('主机状态', '/feeder/pages/brith-host-status/host-status'),
        entry('定时下料', '/feeder/pages/brith-timer-feeding/brith-timer-feeding'),
        manualFeeding,
      ]
