import { type ESTree, parseSync, Visitor } from 'vite'

/** Enums by name, each with the texts of its members. */
export type Enums = ReadonlyMap<string, ReadonlyMap<string, string>>

/** The enums that a TypeScript source exports, with those of their members that are plain texts. */
export function readEnums(source: string): Enums {
  const enums = new Map<string, Map<string, string>>()
  if (!source.includes('export enum ')) return enums

  for (const statement of parseSync('enums.ts', source).program.body) {
    const declaration = statement.type === 'ExportNamedDeclaration' ? statement.declaration : null
    if (declaration?.type !== 'TSEnumDeclaration') continue
    const texts = declaration.body.members.flatMap(({ id, initializer: value }): [string, string][] =>
      id.type === 'Identifier' && value?.type === 'Literal' && typeof value.value === 'string'
        ? [[id.name, value.value]]
        : [],
    )
    enums.set(declaration.id.name, new Map(texts))
  }
  return enums
}

/** The enums that a module imports, under the names that it gives them. */
function findImportedEnums({ body }: ESTree.Program, enumsAt: (importPath: string) => Enums): Enums {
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

/** Replaces, in compiled code, each `ImportedEnum.MEMBER` by its text. */
export function inlineEnumMembers(code: string, enumsAt: (importPath: string) => Enums): string {
  const { program } = parseSync('module.js', code)
  const enums = findImportedEnums(program, enumsAt)
  if (enums.size === 0) return code

  const reads: { start: number; end: number; text: string }[] = []
  new Visitor({
    MemberExpression({ object, property, computed, start, end }) {
      const text = computed ? undefined : enums.get(nameOf(object))?.get(nameOf(property))
      if (text !== undefined) reads.push({ start, end, text })
    },
  }).visit(program)

  return reads
    .sort((first, second) => second.start - first.start)
    .reduce((result, { start, end, text }) => result.slice(0, start) + JSON.stringify(text) + result.slice(end), code)
}
