import { firstFrame, NO_NUMBER, ProvisioningCommand, stepAfter, type SetUpOrder } from './frames'

/** The devices need these pauses: before each frame, and between the last one and the disconnection. */
const WRITE_DELAY_MS = 3000
const NUMBER_DELAY_MS = 1000
const REPLY_LIMIT_MS = 30_000
const ACKNOWLEDGEMENT_LIMIT_MS = 5000

const LINK_FAILED = { problem: '设备蓝牙连接失败，请重试' }

export type Outcome = { deviceNumber: string } | { problem: string }

interface Surroundings {
  write(frame: string): Promise<void>
  /** Returns a function that calls it off. */
  after(ms: number, action: () => void): () => void
  /** iOS may never confirm the last write, so there it counts as done after a while. */
  isIos: boolean
}

/** One set-up dialogue. Hand each of the device's replies to `receive`, and await `start`. */
export function createDialogue(order: SetUpOrder, { write, after, isIos }: Surroundings) {
  let phase: 'idle' | 'asking' | 'acknowledging' | 'parting' | 'over' = 'idle'
  let timers: (() => void)[] = []
  let settle: (outcome: Outcome) => void = () => {}

  const later = (ms: number, action: () => void) => void timers.push(after(ms, action))

  /** Whatever the phase before was waiting for is called off. */
  function enter(next: typeof phase) {
    timers.forEach((cancel) => cancel())
    timers = []
    phase = next
  }

  function end(outcome: Outcome) {
    enter('over')
    settle(outcome)
  }

  function ask(frame: string) {
    enter('asking')
    later(REPLY_LIMIT_MS, () => end(LINK_FAILED))
    later(WRITE_DELAY_MS, () => void write(frame).catch(() => phase === 'asking' && end(LINK_FAILED)))
  }

  function acknowledge(deviceNumber: string) {
    enter('acknowledging')
    function part() {
      if (phase !== 'acknowledging') return
      enter('parting')
      later(NUMBER_DELAY_MS, () => end(deviceNumber ? { deviceNumber } : { problem: NO_NUMBER }))
    }
    later(WRITE_DELAY_MS, () => {
      if (isIos) later(ACKNOWLEDGEMENT_LIMIT_MS, part)
      write(ProvisioningCommand.acknowledge).then(part, () => isIos || end(LINK_FAILED))
    })
  }

  return {
    start: () =>
      new Promise<Outcome>((resolve) => {
        settle = resolve
        ask(firstFrame(order))
      }),

    /** The device has given its number, and will take itself for set up. */
    isEnding: () => phase === 'acknowledging' || phase === 'parting',

    receive(text: string) {
      const step = phase === 'asking' && stepAfter(text, order)
      if (!step) return
      if ('send' in step) ask(step.send)
      else if ('problem' in step) end(step)
      else acknowledge(step.deviceNumber)
    },
  }
}
