import { parseSync } from 'vite'

export interface Import {
  from: string
  /** Absent where the module is taken whole or loaded lazily: then each of its names counts that stands in the code. */
  names?: string[]
}

export interface Source {
  /** Without comments. */
  code: string
  imports: Import[]
  /** The patterns of `import.meta.glob`. */
  globs: string[]
  exports: string[]
}

const LAZY_IMPORT = /\bimport\(\s*(['"])(.+?)\1/g
const GLOB = /\bimport\.meta\.glob(?:<[^(]*>)?\(\s*(['"])(.+?)\1/g
const SCRIPT = /<script\b[^>]*>([\s\S]*?)<\/script>/g
/** A drawing of our own in the tables of icons. */
const OWN_ICON = /'own:([\w-]+)'/g
/** `url('./a.svg')` and `@import './a.css'` in a style sheet, `src="./a.svg"` in a template or a page. */
const ASSET = /(?:\burl\(\s*|@import\s+|\ssrc=)(['"]?)((?:\.{1,2}|@)?\/[^'")\s]+)\1/g

const captures = (text: string, pattern: RegExp, group: number) =>
  [...text.matchAll(pattern)].map((match) => match[group] ?? '')

function readScript(text: string): Source {
  const { module, comments } = parseSync('source.ts', text)
  let code = ''
  let end = 0
  for (const comment of comments) {
    code += text.slice(end, comment.start)
    end = comment.end
  }
  code += text.slice(end)

  const imports: Import[] = module.staticImports.map(({ moduleRequest, entries }) => ({
    from: moduleRequest.value,
    names: entries.some(({ importName }) => importName.kind === 'NamespaceObject')
      ? undefined
      : entries.map(({ importName }) => importName.name ?? 'default'),
  }))
  for (const from of captures(code, LAZY_IMPORT, 2)) imports.push({ from })
  for (const name of captures(code, OWN_ICON, 1)) imports.push({ from: `./own/${name}.svg` })

  const exports: string[] = []
  for (const { moduleRequest, importName, exportName } of module.staticExports.flatMap(({ entries }) => entries)) {
    if (exportName.kind !== 'None') exports.push(exportName.name ?? 'default')
    if (moduleRequest)
      imports.push({ from: moduleRequest.value, names: importName.name ? [importName.name] : undefined })
  }
  return { code, imports, globs: captures(code, GLOB, 2), exports }
}

/** What a module, a component, a style sheet or a page brings along, and what it offers. */
export function readSource(path: string, text: string): Source {
  if (path.endsWith('.ts')) return readScript(text)
  const scripts = path.endsWith('.vue') ? captures(text, SCRIPT, 1).map(readScript) : []
  return {
    code: text,
    imports: [...scripts.flatMap(({ imports }) => imports), ...captures(text, ASSET, 2).map((from) => ({ from }))],
    globs: scripts.flatMap(({ globs }) => globs),
    exports: scripts.flatMap(({ exports }) => exports),
  }
}
