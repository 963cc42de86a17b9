import { type ESTree, parseSync, Visitor } from 'vite'

/** Enums by name, each with the texts of its members. */
export type Enums = ReadonlyMap<string, ReadonlyMap<string, string>>

type EnumsAt = (importPath: string) => Enums
type Members = [name: string, text: string | undefined][]

const textOf = (node: ESTree.Node | null) =>
  node?.type === 'Literal' && typeof node.value === 'string' ? node.value : undefined

/** The members of `{ … } as const`. Nothing is known of a record with a computed key or an unknown spread. */
function readRecord(node: ESTree.Node | null, findSpread: (name: string) => ReturnType<Enums['get']>): Members {
  if (node?.type !== 'TSAsExpression' || node.expression.type !== 'ObjectExpression') return []
  const { typeAnnotation: type } = node
  if (type.type !== 'TSTypeReference' || nameOf(type.typeName) !== 'const') return []

  const members: Members = []
  for (const property of node.expression.properties) {
    if (property.type === 'SpreadElement') {
      const spread = findSpread(nameOf(property.argument))
      if (!spread) return []
      members.push(...spread)
    } else if (property.computed || textOf(property.value) === undefined) return []
    else members.push([textOf(property.key) ?? nameOf(property.key), textOf(property.value)])
  }
  return members
}

/**
 * The enums that a TypeScript source exports, with those of their members that are plain texts. A constant record of
 * nothing but texts, such as a table of route names, counts as one.
 */
export function readEnums(source: string, enumsAt: EnumsAt = () => new Map()): Enums {
  const enums = new Map<string, ReadonlyMap<string, string>>()
  if (!/export enum |^\} as const$/m.test(source)) return enums
  const { program } = parseSync('enums.ts', source)
  const findSpread = (name: string) => enums.get(name) ?? findImportedEnums(program, enumsAt).get(name)

  function add(name: string, members: Members): void {
    const texts = members.filter((member): member is [string, string] => member[1] !== undefined)
    if (texts.length > 0) enums.set(name, new Map(texts))
  }

  for (const statement of program.body) {
    const declaration = statement.type === 'ExportNamedDeclaration' ? statement.declaration : null
    if (declaration?.type === 'TSEnumDeclaration')
      add(
        declaration.id.name,
        declaration.body.members.map(({ id, initializer }) => [nameOf(id), textOf(initializer)]),
      )
    if (declaration?.type === 'VariableDeclaration' && declaration.kind === 'const')
      for (const { id, init } of declaration.declarations) add(nameOf(id), readRecord(init, findSpread))
  }
  return enums
}

/** The enums that a module imports, under the names that it gives them. */
function findImportedEnums({ body }: ESTree.Program, enumsAt: EnumsAt): Enums {
  const found = new Map<string, ReadonlyMap<string, string>>()
  for (const statement of body) {
    if (statement.type !== 'ImportDeclaration') continue
    for (const specifier of statement.specifiers) {
      if (specifier.type !== 'ImportSpecifier' || specifier.imported.type !== 'Identifier') continue
      const members = enumsAt(statement.source.value).get(specifier.imported.name)
      if (members) found.set(specifier.local.name, members)
    }
  }
  return found
}

/** A compiled template reads an import through `_unref`. */
function nameOf(node: ESTree.Node | undefined): string {
  if (node?.type === 'CallExpression' && nameOf(node.callee) === '_unref') return nameOf(node.arguments[0])
  return node?.type === 'Identifier' ? node.name : ''
}

interface Edit {
  start: number
  end: number
  text: string
}

/**
 * Replaces, in compiled code, each `ImportedEnum.MEMBER` by its text. An import that this leaves without a use goes too:
 * it would still tie the enum's file to the importer's chunk.
 */
export function inlineEnumMembers(code: string, enumsAt: EnumsAt): string {
  const { program } = parseSync('module.js', code)
  const enums = findImportedEnums(program, enumsAt)
  if (enums.size === 0) return code

  const imports = program.body.filter((statement) => statement.type === 'ImportDeclaration')
  const reads: Edit[] = []
  const usedNames = new Set<string>()
  new Visitor({
    MemberExpression({ object, property, computed, start, end }) {
      const text = computed ? undefined : enums.get(nameOf(object))?.get(nameOf(property))
      if (text !== undefined) reads.push({ start, end, text: JSON.stringify(text) })
    },
    Identifier({ name, start }) {
      if (enums.has(name) && ![...imports, ...reads].some((span) => span.start <= start && start < span.end))
        usedNames.add(name)
    },
  }).visit(program)

  const isSpent = ({ local }: ESTree.ImportDeclarationSpecifier) => enums.has(local.name) && !usedNames.has(local.name)
  const emptied = imports.filter(({ specifiers }) => specifiers.length > 0 && specifiers.every(isSpent))

  return [...reads, ...emptied.map(({ start, end }): Edit => ({ start, end, text: '' }))]
    .sort((first, second) => second.start - first.start)
    .reduce((result, { start, end, text }) => result.slice(0, start) + text + result.slice(end), code)
}
