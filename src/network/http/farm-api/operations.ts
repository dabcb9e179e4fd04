// The shapes of the catalogue's operations. `Data` is what the answer holds, `Sent` the record that goes
// out: the query of a GET, the body of anything else.
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { downloadFileRequest, farmRequest, uploadFilesRequest } from '../farm-client'
import { withQuery, type Verb } from '../transport'
import type { Paging } from './types'

/** `fixed` holds the fields that the endpoint always gets. */
const plain =
  (verb: Verb, form = false) =>
  <Data = unknown, Sent extends object = object>(path: string, fixed?: object) =>
  (sent?: Sent) =>
    farmRequest<Data>(verb, path, fixed ? { ...fixed, ...sent } : (sent ?? {}), { form })

/** The first argument is appended to the path. */
const at =
  (verb: Verb, form = false) =>
  <Data = unknown, Sent extends object = object>(path: string) =>
  (id: Id | null | undefined, sent?: Sent) =>
    farmRequest<Data>(verb, apiPath([path, ''], id), verb === 'DELETE' ? undefined : (sent ?? {}), { form })

export const get = plain('GET')
export const post = plain('POST')
export const put = plain('PUT')
export const postForm = plain('POST', true)
export const putForm = plain('PUT', true)
export const getAt = at('GET')
export const postAt = at('POST')
export const putAt = at('PUT')
export const putFormAt = at('PUT', true)
export const deleteAt = at('DELETE')

/** These endpoints want the paging in the query as well as in the body. */
export const postPaged =
  <Data = unknown, Sent extends Paging = Paging>(path: string) =>
  (sent: Sent) =>
    farmRequest<Data>('POST', withQuery(path, { pageNum: sent.pageNum, pageSize: sent.pageSize }), sent)

export const upload =
  <Data>(path: string) =>
  (file: Blob) =>
    uploadFilesRequest<Data>(path, [{ name: 'file', file }])

export const uploadMany =
  <Data>(path: string) =>
  (files: readonly { name: string; file: Blob }[]) =>
    uploadFilesRequest<Data>(path, files)

export const download = (path: string) => () => downloadFileRequest(path)
