import { posix } from 'node:path'
import type { Import, Source } from './readSource'

/** The pages, and the build, which puts some modules of `src/` into them by itself. */
const ENTRIES = ['index.html', 'sandbox.html', 'vite.config.ts']

/** What both sides know. The local back end needs nothing else of the client. */
const CONTRACT_FOLDER = 'src/api/'
const isBackend = (path: string) => path.startsWith('backend/')

const ROOTS: Readonly<Record<string, string>> = { '@/': 'src/', '@backend/': 'backend/', '/': '' }

function locate(from: string, importer: string): string | undefined {
  const path = from.replace(/\?.*$/, '')
  if (path.startsWith('.')) return posix.join(posix.dirname(importer), path)
  const prefix = Object.keys(ROOTS).find((each) => path.startsWith(each))
  return prefix && `${ROOTS[prefix]}${path.slice(prefix.length)}`
}

const escapeName = (name: string) => name.replaceAll('$', '\\$')
const standsIn = (code: string, name: string) => new RegExp(`(?<![\\w$])${escapeName(name)}(?![\\w$])`).test(code)

/** Whether a module needs its own export: the name stands there once more, and not as a text or a member. */
function isUsedAtHome(code: string, name: string): boolean {
  const isOther = '(?<![\'"`\\w$-]|(?<!\\.\\.)\\.|\\b(?:const|let|function|class|enum|interface|type)\\s+)'
  return new RegExp(`${isOther}${escapeName(name)}(?!['"\`\\w$])`).test(code)
}

/** The folders of `src/` that the document lists under "Unused": what nothing calls, though others know its name. */
export function readUnusedFolders(architecture: string): string[] {
  const [section = ''] = architecture.split(/^## /m).filter((each) => each.startsWith('Unused\n'))
  const firstCells = [...section.matchAll(/^\|(.+?)\|/gm)].map(([, cell = '']) => cell)
  return firstCells.flatMap((cell) => [...cell.matchAll(/`([^`]+\/)`/g)].map(([, folder]) => `src/${folder}`))
}

interface Project {
  /** All that can be imported. */
  files: ReadonlySet<string>
  /** Those that can import. */
  sources: ReadonlyMap<string, Source>
  unusedFolders: readonly string[]
}

/** Follows all imports from the entries, and tells which files and exports of `src/` nothing needs. */
export function findUnreached({ files, sources, unusedFolders }: Project): string[] {
  const reached = new Set([...ENTRIES, ...[...sources.keys()].filter(isBackend)])
  const usedExports = new Set<string>()

  function followImport({ from, names }: Import, importer: string, code: string) {
    const path = locate(from, importer)
    const target = path && [path, `${path}.ts`].find((file) => files.has(file))
    if (!target || (isBackend(importer) && !target.startsWith(CONTRACT_FOLDER))) return
    reached.add(target)
    const isTaken = (name: string) => name === 'default' || standsIn(code, name)
    for (const name of names ?? sources.get(target)?.exports.filter(isTaken) ?? []) usedExports.add(`${target} ${name}`)
  }

  function followGlob(glob: string, importer: string) {
    const pattern = locate(glob, importer)?.replaceAll('.', '\\.').replaceAll('*', '[^/]*')
    const isMatch = new RegExp(`^${pattern}$`)
    for (const file of files) if (isMatch.test(file)) reached.add(file)
  }

  // The set grows while it is walked.
  for (const path of reached) {
    const { imports = [], globs = [], code = '' } = sources.get(path) ?? {}
    for (const each of imports) followImport(each, path, code)
    for (const each of globs) followGlob(each, path)
  }

  return [...files].flatMap((path) => {
    if (!path.startsWith('src/') || unusedFolders.some((folder) => path.startsWith(folder))) return []
    if (!reached.has(path)) return `${path}: nothing loads this file`
    const { exports = [], code = '' } = sources.get(path) ?? {}
    return exports
      .filter((name) => !usedExports.has(`${path} ${name}`) && !isUsedAtHome(code, name))
      .map((name) => `${path}: nothing uses ${name}`)
  })
}
