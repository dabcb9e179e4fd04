import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { farmRequest } from '../farm-client'
import { get, getAt, upload, uploadMany } from './operations'
import type { Dictionary, StoredFile } from './types'

export default {
  /**
   * Items (`dictLabel`, `dictValue`) of one server dictionary; callers read the list from `data` of the
   * result's `data`.
   */
  getDictData: getAt<Dictionary>('/api/dict/data/dictType/'),
  /** Whether the signed-in user has the debug mode (silo and tower-pro weighbridge dialogs). */
  openDebug: get<boolean>('/api/user/openDebug'),
  /** Store one picture or file (towers, feed orders, contract farming). */
  uploadFile: upload<StoredFile[]>('/api/files/common/upload'),
  /** Store several pictures of a production record. */
  uploadFiles: uploadMany<StoredFile[]>('/api/files/common/upload'),
  /** Store one file in the platform's object storage. */
  uploadFileObs: upload<StoredFile[]>('/api/files/common/uploadOBS'),
  /** Withdraw a production record after the password check. */
  rollBacApi: (type: string, id: Id) =>
    farmRequest('POST', apiPath`/api/backup/rollBack/${type}/${id}`, {}, { form: true }),
}
