/** What the build writes into a lazy chunk (`build/chunks/chunkNeedsPlugin.ts`). */
interface ChunkNeeds {
  /** Names of files beside the chunk, in the order in which they apply. */
  styles: string[]
  /** It names translation keys whose texts do not come with the start. */
  hasTexts: boolean
}

const styleSheets = new Map<string, Promise<void>>()
let waitForTexts: (() => Promise<void>) | undefined

/** The wait must end, and never reject. */
export function setChunkTextsWait(wait: () => Promise<void>): void {
  waitForTexts = wait
}

/** Adds a style sheet to the page, once. After a failure the next call tries again. */
function applyStyleSheet(href: string): Promise<void> {
  const applied =
    styleSheets.get(href) ??
    new Promise<void>((resolve, reject) => {
      const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', crossOrigin: '', href })
      link.addEventListener('load', () => resolve())
      link.addEventListener('error', () => {
        link.remove()
        styleSheets.delete(href)
        reject(new Error(`Unable to preload CSS for ${href}`))
      })
      document.head.append(link)
    })
  styleSheets.set(href, applied)
  return applied
}

/** Ends an import of a chunk once its style sheets and texts are there. The build calls it as `__prepareChunk`. */
export async function prepareChunk<Chunk extends { __needs: ChunkNeeds }>(chunk: Chunk): Promise<Chunk> {
  const { styles, hasTexts } = chunk.__needs
  // Apart from the call, which the bundler would take for an import of every file of this folder.
  const base = import.meta.url
  await Promise.all([...styles.map((file) => applyStyleSheet(new URL(file, base).href)), hasTexts && waitForTexts?.()])
  return chunk
}
