/*
 * Keeps uploaded files in memory under a new id, which is a number in the answer but text as the
 * map's key.
 */
import type { StoredFile } from '@/network/http/farm-api/types'
import { defineState, type World } from '../core/world'

export const uploads = defineState(() => new Map<string, File>())

export function storeFile(world: World, file: File): StoredFile {
  const id = world.nextId()
  uploads(world).set(String(id), file)
  return { id, fileName: file.name, url: `/uploads/${id}`, longUrl: `${world.origin}/files/uploads/${id}` }
}
