import type { Phone } from './phone'

/** Longer than a toast stays, whose timer belongs to no page. */
const SETTLING_MS = 2500

declare global {
  interface Window {
    runningTimers: Set<number | undefined>
  }
}

/** Runs in the browser before the app does. */
export function countTimers() {
  const running = (window.runningTimers = new Set())
  const { setTimeout, setInterval, clearTimeout } = window as Window
  const clear = (id?: number) => {
    running.delete(id)
    clearTimeout(id)
  }
  const counted =
    (start: Window['setTimeout']) =>
    (action: (...given: unknown[]) => void, ms?: number, ...given: unknown[]) => {
      const id = start(() => {
        if (start === setTimeout) running.delete(id)
        action(...given)
      }, ms)
      running.add(id)
      return id
    }
  Object.assign(window, {
    setTimeout: counted(setTimeout),
    setInterval: counted(setInterval),
    clearTimeout: clear,
    clearInterval: clear,
  })
}

/** Counts among the heap's live objects of one class, so the app needs no counters of its own. */
async function countInHeap<Live>({ devtools }: Phone, className: string, count: (live: Live[]) => number) {
  const objectGroup = 'stock'
  const { result } = await devtools.send('Runtime.evaluate', {
    expression: `${className}.prototype`,
    objectGroup,
  })
  const { objects } = await devtools.send('Runtime.queryObjects', {
    prototypeObjectId: result.objectId!,
    objectGroup,
  })
  const counted = await devtools.send('Runtime.callFunctionOn', {
    objectId: objects.objectId,
    functionDeclaration: `function () { return (${count})(this) }`,
  })
  await devtools.send('Runtime.releaseObjectGroup', { objectGroup })
  if (counted.exceptionDetails) throw new Error(counted.result.description)
  return Number(counted.result.value)
}

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

/** The bytes of the heap that are the engine's compiled code, which grows as functions prove to run often. */
async function compiledCode({ devtools }: Phone) {
  let text = ''
  const append = ({ chunk }: { chunk: string }) => (text += chunk)
  devtools.on('HeapProfiler.addHeapSnapshotChunk', append)
  await devtools.send('HeapProfiler.takeHeapSnapshot')
  devtools.off('HeapProfiler.addHeapSnapshotChunk', append)
  const { snapshot, nodes } = JSON.parse(text) as HeapSnapshot
  const { node_fields: fields, node_types: types } = snapshot.meta
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')]
  let bytes = 0
  for (let node = 0; node < nodes.length; node += fields.length)
    if (types[0][nodes[node + type]!] === 'code') bytes += nodes[node + size]!
  return bytes
}

/** What the app holds once it has come to rest and the garbage has been collected. */
export async function takeStock(phone: Phone) {
  const { app, page, sandbox, devtools } = phone
  await page.waitForTimeout(SETTLING_MS)
  await devtools.send('HeapProfiler.collectGarbage')
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  const { nodes, jsEventListeners } = await devtools.send('Memory.getDOMCounters')
  const scans = await app.phone.calls('bluetoothScan')
  return {
    heap: usedSize,
    code: await compiledCode(phone),
    nodes,
    domListeners: jsEventListeners,
    topics: sandbox.broker.topics().length,
    timers: await page.evaluate(() => window.runningTimers.size),
    videos: await countInHeap(phone, 'HTMLVideoElement', (live) => live.length),
    connected: (await app.phone.calls('bluetoothConnect')).length,
    disconnected: (await app.phone.calls('bluetoothDisconnect')).length,
    scans: scans.filter((call) => call === 'start').length - scans.filter((call) => call === 'stop').length,
    // Every hook of the runtime keeps its listeners as `{ listener }` records.
    listeners: await countInHeap<object>(
      phone,
      'Object',
      // Asking every object for its keys would leave the engine's caches of them in the heap.
      (live) => live.filter((one) => Object.hasOwn(one, 'listener') && Object.keys(one).length === 1).length,
    ),
    pages: await countInHeap<object>(
      phone,
      'Object',
      (live) =>
        live.filter(
          (one) => Object.hasOwn(one, 'pid') && Object.hasOwn(one, 'hooks') && !Object.hasOwn(one, '__v_raw'),
        ).length,
    ),
  }
}
