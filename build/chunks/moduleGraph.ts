import type { Rolldown } from 'vite'

export type Graph = Rolldown.ChunkingContext

/** The module, and all that import it statically, directly or through others. */
export function findImporters(id: string, graph: Graph): string[] {
  const found = new Set([id])
  for (const module of found) for (const importer of graph.getModuleInfo(module)?.importers ?? []) found.add(importer)
  return [...found]
}
