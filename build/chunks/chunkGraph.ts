import type { Rolldown } from 'vite'

type Bundle = Rolldown.OutputBundle
export type Chunk = Rolldown.OutputChunk

export const chunksOf = (bundle: Bundle): Chunk[] => Object.values(bundle).filter((file) => file.type === 'chunk')

/** The chunks and all that they import statically, in the order in which they run. */
export function withImports(bundle: Bundle, roots: readonly Chunk[]): Chunk[] {
  const seen = new Set<Chunk>()
  const ordered: Chunk[] = []
  function visit(chunk: Bundle[string] | undefined): void {
    if (chunk?.type !== 'chunk' || seen.has(chunk)) return
    seen.add(chunk)
    for (const fileName of chunk.imports) visit(bundle[fileName])
    ordered.push(chunk)
  }
  roots.forEach(visit)
  return ordered
}

/** The chunks that importing the modules, named by the ends of their paths, will fetch. */
export function chunksFor(bundle: Bundle, modules: readonly string[]): Chunk[] {
  const holdsOne = ({ moduleIds }: Chunk) => moduleIds.some((id) => modules.some((module) => id.endsWith(module)))
  return withImports(bundle, chunksOf(bundle).filter(holdsOne))
}

export const stylesOf = (chunks: readonly Chunk[]): string[] =>
  chunks.flatMap(({ viteMetadata }) => [...(viteMetadata?.importedCss ?? [])])

/** Rounds in a graph, each as the nodes on the way. Of those that share nodes, some may be left out. */
export function findCircles<Node>(nodes: readonly Node[], next: (node: Node) => readonly Node[]): Node[][] {
  const circles: Node[][] = []
  const done = new Set<Node>()
  function visit(node: Node, way: readonly Node[]): void {
    if (way.includes(node)) return void circles.push(way.slice(way.indexOf(node)))
    if (done.has(node)) return
    for (const following of next(node)) visit(following, [...way, node])
    done.add(node)
  }
  for (const node of nodes) visit(node, [])
  return circles
}
