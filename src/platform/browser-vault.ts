const STORE = 'entries'

/** Each entry lies beside a key of its own, which the browser can use but never hands out. */
interface Sealed {
  key: CryptoKey
  iv: Uint8Array<ArrayBuffer>
  content: ArrayBuffer
}

function openDatabase(): Promise<IDBDatabase> {
  const request = indexedDB.open('halvessa-protected')
  return new Promise((resolve, reject) => {
    request.onupgradeneeded = () => request.result.createObjectStore(STORE)
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}

async function transact<T>(
  mode: IDBTransactionMode,
  ask: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const database = await openDatabase()
  const transaction = database.transaction(STORE, mode)
  const request = ask(transaction.objectStore(STORE))
  database.close()
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result)
    transaction.onabort = () => reject(transaction.error)
  })
}

export const browserVault = {
  async getItem(name: string) {
    const sealed = await transact<Sealed | undefined>('readonly', (store) => store.get(name))
    if (!sealed) return null
    const { key, iv, content } = sealed
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, content))
  },

  async setItem(name: string, text: string) {
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ])
    const iv = crypto.getRandomValues(new Uint8Array(12))
    const content = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text))
    await transact('readwrite', (store) => store.put({ key, iv, content } satisfies Sealed, name))
  },

  removeItem: (name: string) => transact('readwrite', (store) => store.delete(name)),
}
