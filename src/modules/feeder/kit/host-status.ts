import { lookUp } from '@/common/code-tables'
import { PALETTE } from '@/common/palette'
import { sameId } from '@/common/values'
import type { FeederHost } from '@/network/http/farm-api/feeder/hosts.types'
import { defineEvent } from '@/runtime'

/** The farm has gained a host. Its host list ignores `refreshList`, which every saved pen emits. */
export const hostBound = defineEvent('hostBound')

export const HostStatus = { Starting: 0, Standby: 1, Running: 2, Faulty: 3, Upgrading: 4 } as const

const STATES: Record<number, { text: string; color?: string }> = {
  [HostStatus.Starting]: { text: '主机初始化中' },
  [HostStatus.Standby]: { text: '主机待机中' },
  [HostStatus.Running]: { text: '主机运行中' },
  [HostStatus.Faulty]: { text: '主机故障', color: PALETTE.scarlet },
  [HostStatus.Upgrading]: { text: '主机升级中', color: PALETTE.tangerine },
}

/** `status` may be a number or a query's text. An unknown one has no state. */
export const hostState = (status: unknown) => lookUp(STATES, status)

/** A host or a feeder. */
export const isOnline = ({ onlineStatus }: { onlineStatus: number }) => onlineStatus === 1

/** Why a host in this state takes no command; nothing for one in standby. */
export function standbyRefusal(status: unknown): string | undefined {
  if (!sameId(status, HostStatus.Standby)) return hostState(status)?.text ?? '主机状态未知'
}

/** Why this host takes no command; nothing for one that is online and in standby. */
export const hostRefusal = (host: Pick<FeederHost, 'status' | 'onlineStatus'>) =>
  isOnline(host) ? standbyRefusal(host.status) : '主机已离线'
