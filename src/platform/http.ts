import { Capacitor, CapacitorHttp, type HttpOptions, type HttpResponse } from '@capacitor/core'
import { toBase64, UnsendableFile } from './blobs'

interface ShellRequest {
  method: string
  headers?: Record<string, string>
  body?: string | FormData
  /** Ends the wait. The phone cannot be told to give a request up, so it gets `timeout` as well. */
  signal?: AbortSignal
  timeout: number
}

const WITHOUT_BODY = [204, 205, 304]

/** Android holds a file four times over while it crosses to the phone, in a memory of some 512 MB. */
const LARGEST_FILE_MB = 50

async function formPart([key, value]: [string, FormDataEntryValue]) {
  if (typeof value === 'string') return { type: 'string', key, value }
  if (value.size > LARGEST_FILE_MB * 1024 * 1024)
    throw new UnsendableFile(`上传的文件过大，请选择小于${LARGEST_FILE_MB}MB的文件`)
  return {
    type: 'base64File',
    key,
    value: await toBase64(value),
    contentType: value.type || 'application/octet-stream',
    // The phone writes the name into the part's header unescaped, and Android one byte to a character.
    fileName: encodeURIComponent(value.name),
  }
}

async function contentOf({ body, headers }: ShellRequest): Promise<Partial<HttpOptions>> {
  if (!(body instanceof FormData)) return { headers, data: body }
  return {
    headers: { ...headers, 'content-type': 'multipart/form-data' },
    dataType: 'formData',
    data: await Promise.all([...body].map(formPart)),
  }
}

/**
 * We ask for Base64, but an iPhone gives JSON as text, and Android gives it parsed and an error's body as text. Android
 * takes only a type in lower case for JSON.
 */
function bodyOf({ status, data }: HttpResponse, type: string): BodyInit | null {
  if (WITHOUT_BODY.includes(status) || data === undefined) return null
  if (typeof data !== 'string') return JSON.stringify(data)
  const isAndroid = Capacitor.getPlatform() === 'android'
  if ((isAndroid ? type : type.toLowerCase()).includes('application/json') || (isAndroid && status >= 400))
    return data
  return Uint8Array.from(atob(data), (character) => character.charCodeAt(0))
}

function toResponse(answer: HttpResponse): Response {
  const headers = new Headers()
  // `Headers` refuses text beyond Latin-1, such as a Chinese file name that a server did not escape.
  for (const [name, value] of Object.entries(answer.headers))
    headers.append(name, value.replace(/[\u0100-\uffff]+/g, encodeURIComponent))
  return new Response(bodyOf(answer, headers.get('content-type') ?? ''), { status: answer.status, headers })
}

/** As `fetch`, but sent by the phone itself, so that the server need not allow the app's origin. */
export async function fetchInShell(url: string, request: ShellRequest): Promise<Response> {
  const { method, signal, timeout } = request
  const content = await contentOf(request)
  const isIphone = Capacitor.getPlatform() === 'ios'
  return new Promise<HttpResponse>((resolve, reject) => {
    const giveUp = () => reject(new Error('The request was given up'))
    if (signal?.aborted) return giveUp()
    signal?.addEventListener('abort', giveUp)
    CapacitorHttp.request({
      url: new URL(url).href,
      method,
      ...content,
      responseType: 'arraybuffer',
      // An iPhone takes this for its only limit. Android waits so long for each of a server's addresses in turn.
      connectTimeout: isIphone ? timeout : 20_000,
      readTimeout: timeout,
      // An iPhone then gives the write a connection of its own. On an old one that has died, it would be lost.
      disableRedirects: isIphone && method !== 'GET',
    }).then(resolve, reject)
  }).then(toResponse)
}
