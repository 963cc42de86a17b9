import type { TextFile } from '@backend/core/texts'

export interface SourceFile {
  path: string
  text: string
}

const KEY_PATTERNS = [
  // A literal that ends in "_" is the stem of a family of keys.
  /(['"`])(TOVU_\w*[A-Za-z\d])\1/g,
  /\$t(?:ranslate)?\(\s*(['"`])(\w+)\1\s*[,)]/g,
]

/** Names of other things that look like keys. */
const NOT_KEYS = new Set(['TOVU_CASINO_RULES'])

/** Every translation key in the sources must have exactly one English text. A CMS key may look like one. */
export function checkTranslationKeys(
  sources: SourceFile[],
  textFiles: TextFile[],
  cmsKeys: readonly string[] = [],
): string[] {
  const findings = new Set<string>()
  const homes = new Map<string, string>()
  for (const { path, texts } of textFiles) {
    for (const key of Object.keys(texts)) {
      if (homes.has(key)) findings.add(`backend/${path}: ${key} already has a text in backend/${homes.get(key)}`)
      else homes.set(key, path)
    }
  }
  for (const { path, text } of sources) {
    for (const [, , key = ''] of KEY_PATTERNS.flatMap((pattern) => [...text.matchAll(pattern)])) {
      if (!homes.has(key) && !NOT_KEYS.has(key) && !cmsKeys.includes(key))
        findings.add(`${path}: ${key} has no English text in the local back end`)
    }
  }
  return [...findings]
}

/** The build reads the text files without running them, and so misses a key that is computed. */
export function checkCollectedKeys(textFiles: TextFile[], collectedKeys: ReadonlySet<string>): string[] {
  return textFiles.flatMap(({ path, texts }) =>
    Object.keys(texts)
      .filter((key) => !collectedKeys.has(key))
      .map((key) => `backend/${path}: write ${key} out in the exported object, where the build can read it`),
  )
}

/** Only the listed components may put HTML into the page. */
export function checkRawHtml(sources: SourceFile[], allowedPaths: readonly string[]): string[] {
  return sources
    .filter(({ path }) => path.endsWith('.vue') && !allowedPaths.includes(path))
    .filter(({ text }) => /\s(v-html|[:.]inner-?html(\.\w+)*)\s*=/i.test(text))
    .map(({ path }) => `${path}: raw HTML belongs in the components of scripts/checks/rawHtmlComponents.ts`)
}

/** Chrome 100, the oldest web view, drops these without a word, and the build has no other form for them. */
const NEWER_STYLES =
  /(?<=[;{]\s*)(?:rotate|scale|translate|container-type):|(?<=\d)(?:[dls]v|cq)[whib]\b|\bcolor-mix\(|:has\(|@container/g

/** Styles must work in every web view that the bundle is built for. */
export function checkStyles(sources: SourceFile[]): string[] {
  return sources
    .filter(({ path }) => /\.(vue|css)$/.test(path))
    .flatMap(({ path, text }) => {
      const styles = path.endsWith('.css') ? text : (/<style[^]*/.exec(text)?.[0] ?? '')
      return (styles.match(NEWER_STYLES) ?? []).map((style) => `${path}: Chrome 100 does not know "${style}"`)
    })
}
