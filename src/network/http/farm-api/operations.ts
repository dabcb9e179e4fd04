// The shapes of the catalogue's operations. `Data` is what the answer holds, `Sent` the record that goes
// out: the query of a GET, the body of anything else.
//
//   get(path)                  cannot be called yet
//   get<Pig[]>(path)           takes no record
//   post<unknown, Leave>(path) takes a `Leave`; nothing of its answer is read
import { hasValue, type Id } from '@/common/values'
import { apiPath } from '../api-path'
import { downloadFileRequest, farmRequest, uploadFilesRequest } from '../farm-client'
import type { FarmResult } from '../farm-result'
import { withQuery, type Unanswered, type Verb } from '../transport'
import type { Paging } from './types'

/** An operation that no page calls yet. Give it its `Data` and `Sent` in the catalogue first. */
interface NotTypedYet {
  readonly notTypedYet: true
}

type Operation<Data, Sent, Doubt extends Unanswered, InPath extends unknown[] = []> = [Data] extends [never]
  ? NotTypedYet
  : (
      ...args: [...InPath, ...([Sent] extends [never] ? [nothing?: never] : [sent: Sent])]
    ) => Promise<FarmResult<Data, Doubt>>

const typed = <Data, Sent, Doubt extends Unanswered, InPath extends unknown[] = []>(call: unknown) =>
  call as Operation<Data, Sent, Doubt, InPath>

/** Makes what goes out from what the caller gave. */
type Shape = (given: object) => object

const pick = (record: object, keeps: (key: string, value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([key, value]) => keeps(key, value)))

/** Fields that the endpoint always gets, whatever the caller gives. */
export const fixed =
  (fields: object): Shape =>
  (given) => ({ ...given, ...fields })

/** Fields that the endpoint gets unless the caller gives them. */
export const defaults =
  (fields: object): Shape =>
  (given) => ({ ...fields, ...pick(given, (_key, value) => value !== undefined) })

/** Fields that are left out while they are empty. */
export const omitEmpty =
  (...keys: string[]): Shape =>
  (given) =>
    pick(given, (key, value) => hasValue(value) || !keys.includes(key))

export const nothing: Shape = () => ({})

const plain =
  <Doubt extends Unanswered>(verb: Verb, unanswered: Doubt, form = false) =>
  <Data = never, Sent extends object = never>(path: string, shape: Shape = (given) => given) =>
    typed<Data, Sent, Doubt>((sent = {}) => farmRequest(verb, path, shape(sent), { form, unanswered }))

type PathId = Id | null | undefined

/** The first argument is appended to the path. */
const at =
  <Doubt extends Unanswered>(verb: Verb, unanswered: Doubt, form = false) =>
  <Data = never, Sent extends object = never>(path: string) =>
    typed<Data, Sent, Doubt, [id: PathId]>((id: PathId, sent = {}) =>
      farmRequest(verb, apiPath([path, ''], id), sent, { form, unanswered }),
    )

export const get = plain('GET', 'repeatable')
export const post = plain('POST', 'in doubt')
export const put = plain('PUT', 'repeatable')
export const postForm = plain('POST', 'in doubt', true)
export const putForm = plain('PUT', 'repeatable', true)
export const getAt = at('GET', 'repeatable')
export const postAt = at('POST', 'in doubt')
export const putAt = at('PUT', 'repeatable')
export const putFormAt = at('PUT', 'repeatable', true)

/** A POST or a PUT that only reads, or gives a new session. */
export const reading = {
  put,
  post: plain('POST', 'repeatable'),
  postForm: plain('POST', 'repeatable', true),
}

/**
 * A POST or a GET that writes, but does no harm when it is sent twice: it sets what it names. After a lost answer the
 * user is not warned that it may have succeeded.
 */
export const repeatable = { ...reading, get, getAt }

/**
 * A GET or a PUT that adds something, and would add it twice; or one that the user must know of even without an answer,
 * such as a new password.
 */
export const adding = {
  get: plain('GET', 'in doubt'),
  put: plain('PUT', 'in doubt'),
  putAt: at('PUT', 'in doubt'),
}

export const deleteAt = (path: string) =>
  typed<unknown, never, 'repeatable', [id: PathId]>((id: PathId) =>
    farmRequest('DELETE', apiPath([path, ''], id)),
  )

/** These endpoints want the paging in the query as well as in the body. */
export const postPaged = <Data = never, Sent extends Paging = Paging>(path: string) =>
  typed<Data, Sent, 'repeatable'>((sent: Paging) =>
    farmRequest('POST', withQuery(path, { pageNum: sent.pageNum, pageSize: sent.pageSize }), sent, {
      unanswered: 'repeatable',
    }),
  )

export const upload =
  <Data>(path: string) =>
  (file: Blob) =>
    uploadFilesRequest<Data>(path, [{ name: 'file', file }])

export const uploadMany =
  <Data>(path: string) =>
  (files: readonly { name: string; file: Blob }[]) =>
    uploadFilesRequest<Data>(path, files)

export const download = (path: string) => () => downloadFileRequest(path)
