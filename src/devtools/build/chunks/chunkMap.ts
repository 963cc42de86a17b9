/** Relative to the page. */
export const CHUNK_MAP_PATH = 'chunk-map.json'

export interface ChunkMapEntry {
  /** Relative to the page. */
  file: string
  /** What the file would be called if it were not named by its hash. */
  base: string
  /** What imports it statically. */
  staticOwners: string[]
  /** What loads it on demand. */
  dynamicOwners: string[]
}

/** The build writes it beside the static files (`build/chunks/chunkMapPlugin.ts`). */
export interface ChunkMap {
  version: 1
  gitCommit?: string
  /** The file names already say what the chunks are. */
  hasReadableNames?: boolean
  chunks: ChunkMapEntry[]
}
