// The text channel that every device offers for its set-up, over a Bluetooth connection.
import type { BluetoothConnection } from '@/platform'

const SET_UP_SERVICE = '55535343-FE7D-4AE5-8FA9-9FAFD205E455'

/** A frame is one write and a reply is one notification: neither has a terminator. */
export interface SetUpChannel {
  sendMSG(frame: string): Promise<void>
  readMSG(onText: (text: string) => void): Promise<void>
}

/** Rejects with words for the user. */
export async function findSetUpChannel(connection: BluetoothConnection): Promise<SetUpChannel> {
  const services = await connection.services().catch(() => Promise.reject(new Error('获取服务失败:')))
  const service = services.find(({ uuid }) => uuid === SET_UP_SERVICE.toLowerCase())
  if (!service) throw new Error('获取特征失败:')

  // The last candidate wins. Without one the id stays empty, and its use fails.
  let [writeId, notifyId] = ['', '']
  for (const { uuid, properties } of service.characteristics) {
    if (properties.write) writeId = uuid
    else if (properties.notify) notifyId = uuid
  }

  return {
    sendMSG: (frame) => connection.write(SET_UP_SERVICE, writeId, new TextEncoder().encode(frame)),
    readMSG: (onText) =>
      connection.notify(SET_UP_SERVICE, notifyId, (bytes) => onText(String.fromCharCode(...bytes))),
  }
}
