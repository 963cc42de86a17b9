import { basename } from 'node:path'
import type { ChunkMap, ChunkMapEntry } from '../../src/devtools/build/chunks/chunkMap'
import { type Chunk, chunksOf } from './chunkGraph.ts'
import type { Rolldown } from 'vite'

/** The modules that load a module on demand. */
export type LoadersOf = (id: string) => readonly string[]

/** Only the file's own name: the map ships, and must not tell the folders of the build machine. */
const nameModule = (id: string) => basename(id.replace('\0', '').replace(/\?.*/, '')).replace(/\.\w+$/, '')

const sortNames = (names: Iterable<string>) => [...new Set(names)].sort()

/** Says what each file with a bare hash for a name is, and what brings it into the page. */
export function createChunkMap(bundle: Rolldown.OutputBundle, loadersOf: LoadersOf, gitCommit: string): ChunkMap {
  const chunks = chunksOf(bundle)

  function describeChunk(chunk: Chunk): ChunkMapEntry {
    const { fileName, name, moduleIds } = chunk
    return {
      file: fileName,
      base: name,
      staticOwners: sortNames(chunks.filter(({ imports }) => imports.includes(fileName)).map((owner) => owner.name)),
      dynamicOwners: sortNames(
        moduleIds.flatMap((id) =>
          loadersOf(id)
            .filter((loader) => !moduleIds.includes(loader))
            .map(nameModule),
        ),
      ),
    }
  }

  const styleOwners = new Map<string, string[]>()
  for (const { name, viteMetadata } of chunks)
    for (const file of viteMetadata?.importedCss ?? []) styleOwners.set(file, [...(styleOwners.get(file) ?? []), name])
  const styles = [...styleOwners].map(([file, owners]) => ({
    file,
    base: owners[0] ?? file,
    staticOwners: sortNames(owners),
    dynamicOwners: [],
  }))

  return { version: 1, gitCommit, chunks: [...chunks.map(describeChunk), ...styles] }
}
