import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { once } from 'lodash-es'

const BACKEND_FOLDER = join(import.meta.dirname, '..')
export const TEXT_FILE = /^(?!core\b).*(\btexts|Texts)\.ts$/

export interface TextFile {
  /** Path below the back end's folder. */
  path: string
  texts: Record<string, string>
}

/** Every "texts.ts" and "…Texts.ts" in the subjects' folders, or every file that `pattern` names. */
export function loadTextFiles(pattern = TEXT_FILE): Promise<TextFile[]> {
  const paths = readdirSync(BACKEND_FOLDER, { recursive: true, encoding: 'utf8' }).filter((path) => pattern.test(path))
  return Promise.all(
    paths.sort().map(async (path) => {
      const module = await import(/* @vite-ignore */ pathToFileURL(join(BACKEND_FOLDER, path)).href)
      return { path, texts: module.default }
    }),
  )
}

export const loadEnglishTexts: () => Promise<ReadonlyMap<string, string>> = once(
  async () => new Map((await loadTextFiles()).flatMap(({ texts }) => Object.entries(texts))),
)
