import { defineHandlers, type Call } from '../core/handlers'
import { storeFile, uploads } from './uploads'

/** The answer is a list, for one file under "file" as for several under "file0", "file1"… */
function upload({ world, body }: Call<Record<string, File>>) {
  return Object.values(body).map((file) => storeFile(world, file))
}

export default defineHandlers(({ farm, files }) => {
  farm.post('/api/files/common/upload', upload)
  farm.post<Record<string, File>>('/api/files/common/uploadOBS', (call) =>
    upload(call).map((file) => ({ ...file, suffix: file.fileName?.split('.').at(-1) })),
  )
  files.open.get('/uploads/:id', ({ world, params }) => {
    const file = uploads(world).get(params.id ?? '')
    return new Response(file, { status: file ? 200 : 404 })
  })
})
