import { defineHandlers, type Call } from '../core/handlers'
import { storeFile, uploads } from './uploads'

/** One file under "file" gives one record; several under "file0", "file1"… give a list. */
function upload({ world, body }: Call<Record<string, File>>) {
  return body.file ? storeFile(world, body.file) : Object.values(body).map((file) => storeFile(world, file))
}

export default defineHandlers(({ farm, files }) => {
  farm.post('/api/files/common/upload', upload)
  farm.post('/api/files/common/uploadOBS', upload)
  files.open.get('/uploads/:id', ({ world, params }) => {
    const file = uploads(world).get(params.id ?? '')
    return new Response(file, { status: file ? 200 : 404 })
  })
})
