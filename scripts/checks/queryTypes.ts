import { createRequire } from 'node:module'
import { relative } from 'node:path'
import { type FragmentDefinitionNode, Kind, parse, type SelectionSetNode } from 'graphql'
import type ts from 'typescript'
import type { Operation } from '@/api/documents/defineOperation'

// An import would go through the loader of the scripts, which takes seconds for a file of this size.
const compiler: typeof ts = createRequire(import.meta.url)('typescript')

type AnyOperation = Operation<unknown, unknown>
type Fragments = ReadonlyMap<string, FragmentDefinitionNode>

const isOperation = (value: unknown): value is AnyOperation => typeof value === 'function' && 'operationName' in value

function getDocument(operation: AnyOperation) {
  let text = ''
  const requestGraphql = (document: string) => {
    text = document
    return new Promise<never>(() => {})
  }
  void operation({ requestGraphql })
  return parse(text)
}

/** The fields that the selections ask for, whatever their type, each with the selections below it. */
function collectFields(selections: readonly SelectionSetNode[], fragments: Fragments) {
  const fields = new Map<string, SelectionSetNode[]>()
  function visit(selectionSet?: SelectionSetNode) {
    for (const node of selectionSet?.selections ?? []) {
      if (node.kind === Kind.FIELD) {
        const name = (node.alias ?? node.name).value
        fields.set(name, [...(fields.get(name) ?? []), ...(node.selectionSet ? [node.selectionSet] : [])])
      } else {
        visit(node.kind === Kind.INLINE_FRAGMENT ? node.selectionSet : fragments.get(node.name.value)?.selectionSet)
      }
    }
  }
  selections.forEach(visit)
  return fields
}

/** The members of an operation's result type that its document does not ask for: they would be blank for ever. */
function findUnaskedFields(operation: AnyOperation, result: ts.Type, checker: ts.TypeChecker): string[] {
  const { definitions } = getDocument(operation)
  const fragments: Fragments = new Map(
    definitions.flatMap((node) => (node.kind === Kind.FRAGMENT_DEFINITION ? [[node.name.value, node]] : [])),
  )

  function compare(type: ts.Type, selections: readonly SelectionSetNode[]): string[] {
    if (type.isUnion()) return [...new Set(type.types.flatMap((member) => compare(member, selections)))]
    if (checker.isArrayType(type)) {
      return checker.getTypeArguments(type as ts.TypeReference).flatMap((item) => compare(item, selections))
    }
    if (type.flags & compiler.TypeFlags.Any)
      throw new Error(`A type in the result of ${operation.operationName} is "any"`)
    // A record that is asked for without a selection is free-form.
    if (!(type.flags & (compiler.TypeFlags.Object | compiler.TypeFlags.Intersection)) || selections.length === 0)
      return []

    const fields = collectFields(selections, fragments)
    return checker.getPropertiesOfType(type).flatMap((member) => {
      const below = fields.get(member.name)
      return below
        ? compare(checker.getTypeOfSymbol(member), below).map((path) => `${member.name}.${path}`)
        : [member.name]
    })
  }

  const [definition] = definitions
  let selections = definition?.kind === Kind.OPERATION_DEFINITION ? [definition.selectionSet] : []
  for (const field of [...operation.rootPath, 'data'])
    selections = collectFields(selections, fragments).get(field) ?? []
  return compare(result, selections)
}

/** The type that `defineQuery` or `defineMutation` is told to answer. */
function getResultType(operation: ts.Symbol, checker: ts.TypeChecker): ts.Type {
  const { valueDeclaration: declaration } = operation
  const call = declaration && compiler.isVariableDeclaration(declaration) && declaration.initializer
  const result = call && compiler.isCallExpression(call) && call.typeArguments?.[1]
  if (!result) throw new Error(`${operation.name} does not name the type of its result`)
  return checker.getTypeFromTypeNode(result)
}

/** Checks every operation that the files export. */
export async function checkQueryTypes(paths: readonly string[]): Promise<string[]> {
  const { config } = compiler.readConfigFile('tsconfig.json', compiler.sys.readFile)
  const { options } = compiler.convertCompilerOptionsFromJson(config.compilerOptions, process.cwd())
  // The answers hold nothing of the browser's types or the packages', which would take most of the time.
  const settings: ts.CompilerOptions = { ...options, lib: ['lib.es2022.d.ts'], types: [] }
  const host = compiler.createCompilerHost(settings)
  host.directoryExists = (path) => !path.includes('node_modules') && compiler.sys.directoryExists(path)
  const program = compiler.createProgram(paths, settings, host)
  const checker = program.getTypeChecker()

  const findings = await Promise.all(
    paths.map(async (path) => {
      const exported: Record<string, unknown> = await import(path)
      const source = program.getSourceFile(path)
      const module = source && checker.getSymbolAtLocation(source)
      if (!module) throw new Error(`${path} exports nothing`)
      return checker.getExportsOfModule(module).flatMap((symbol) => {
        const operation = exported[symbol.name]
        if (!isOperation(operation)) return []
        return findUnaskedFields(operation, getResultType(symbol, checker), checker).map(
          (field) =>
            `${relative('', path)}: the result of ${symbol.name} has "${field}", which its document does not ask for`,
        )
      })
    }),
  )
  return findings.flat()
}
