// What a build consists of, for the build check and the benchmark.
import { gzipSync } from 'node:zlib'
import { build, type InlineConfig, type Rolldown } from 'vite'

export const FIRST_LOAD_LIMIT_KB = 140

export type BuiltApp = Awaited<ReturnType<typeof buildApp>>

export async function buildApp(config: InlineConfig) {
  const { output } = (await build({ logLevel: 'warn', ...config })) as Rolldown.RolldownOutput
  const chunks = output.filter((file) => file.type === 'chunk')
  const chunkNamed = new Map(chunks.map((chunk) => [chunk.fileName, chunk]))
  const sizes = new Map(
    output.map((file) => [file.fileName, gzipSync(file.type === 'chunk' ? file.code : file.source).length]),
  )

  return {
    chunks,
    entries: chunks.filter(({ isEntry }) => isEntry).map(({ fileName }) => fileName),

    /** The files that hold a source file of that pattern. */
    filesOf: (source: RegExp) =>
      chunks
        .filter(({ moduleIds }) => moduleIds.some((id) => source.test(id)))
        .map(({ fileName }) => fileName),

    sourcesOf: (files: Iterable<string>) =>
      [...files]
        .flatMap((file) => chunkNamed.get(file)?.moduleIds ?? [])
        .map((id) => id.replace(process.cwd(), '')),

    /** These files with the scripts and styles that they import, and whatever `alsoFetches` adds for each. */
    withImports(files: string[], alsoFetches: (chunk: Rolldown.OutputChunk) => string[] = () => []) {
      const found = new Set(files)
      for (const file of found) {
        const chunk = chunkNamed.get(file)
        if (!chunk) continue
        const styles = chunk.viteMetadata?.importedCss ?? []
        for (const next of [...chunk.imports, ...styles, ...alsoFetches(chunk)]) found.add(next)
      }
      return found
    },

    /** Each file gzipped by itself, as a server sends them. */
    kilobytes: (files: Iterable<string>) =>
      [...files].reduce((sum, file) => sum + (sizes.get(file) ?? 0), 0) / 1000,
  }
}
