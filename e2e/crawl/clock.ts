/**
 * For the visits it stays ten o'clock, here and in the browser, so that no date, countdown or duration differs by itself.
 * The browser's clock may not quite stop: by it Vue tells whether a tap is older than its button.
 */
export const TEN = new Date().setHours(10, 0, 0, 0)

export function holdClock([start, speed]: readonly [number, number]) {
  const now = () => start + Math.floor(performance.now() * speed)
  globalThis.Date = new Proxy(Date, {
    construct: (RealDate, given) => new RealDate(...((given.length ? given : [now()]) as [number])),
    get: (RealDate, key) => (key === 'now' ? now : Reflect.get(RealDate, key)),
  })
}

if (process.env.VISITS) holdClock([TEN, 0])
