import { readdirSync, readFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { type ESTree, parseSync } from 'vite'
import { TEXT_FILE } from '../../backend/core/texts.ts'

const BACKEND_FOLDER = resolve(import.meta.dirname, '../../backend')

const WORD = /\b[A-Z][A-Z\d_]+\b/g
/** A template that begins with a stem of two words or more, or such a stem alone with "_" or "_$" at its end. */
const FAMILY = /`([A-Z][A-Z\d]*_[A-Z\d]\w*(?:\$\{[^`}]*\}\w*)+)`|\b([A-Z][A-Z\d]*_\w+_)[$'"`]/g

function keysOf(node: ESTree.Node): string[] {
  if (node.type === 'TSSatisfiesExpression' || node.type === 'TSAsExpression') return keysOf(node.expression)
  if (node.type !== 'ObjectExpression') return []
  return node.properties.flatMap((property) => {
    if (property.type !== 'Property' || property.computed) return []
    const { key } = property
    return key.type === 'Identifier' ? key.name : key.type === 'Literal' ? String(key.value) : []
  })
}

/** The keys that have an English text. The files are read, not run: the build has no loader for the back end. */
export function readKnownKeys(): Set<string> {
  const paths = readdirSync(BACKEND_FOLDER, { recursive: true, encoding: 'utf8' }).filter((path) =>
    TEXT_FILE.test(path),
  )
  return new Set(
    paths
      .flatMap((path) => parseSync(path, readFileSync(join(BACKEND_FOLDER, path), 'utf8')).program.body)
      .flatMap((statement) => (statement.type === 'ExportDefaultDeclaration' ? keysOf(statement.declaration) : [])),
  )
}

/** The known keys that the code names, whole or as members of a family. */
export function findKeys(code: string, knownKeys: ReadonlySet<string>): string[] {
  const whole = (code.match(WORD) ?? []).filter((word) => knownKeys.has(word))
  const members = [...code.matchAll(FAMILY)].flatMap(([, template, stem]) => {
    const family = new RegExp(`^${template?.replace(/\$\{.*?\}/g, '\\w+') ?? `${stem}\\w+`}$`)
    return [...knownKeys].filter((key) => family.test(key))
  })
  return [...new Set([...whole, ...members])]
}
