import {
  buildSchema,
  type FieldNode,
  type FragmentDefinitionNode,
  GraphQLError,
  Kind,
  KnownFragmentNamesRule,
  type NamedTypeNode,
  NoFragmentCyclesRule,
  NoUndefinedVariablesRule,
  NoUnusedFragmentsRule,
  NoUnusedVariablesRule,
  type OperationDefinitionNode,
  parse,
  type SelectionNode,
  UniqueFragmentNamesRule,
  validate,
} from 'graphql'
import { memoize } from 'lodash-es'

export interface Document {
  operation: OperationDefinitionNode
  fragments: Map<string, FragmentDefinitionNode>
}

// The operator's schema is not in this repository, so only the rules that need none apply.
const EMPTY_SCHEMA = buildSchema('type Query { unused: Int }')
const RULES = [
  KnownFragmentNamesRule,
  NoFragmentCyclesRule,
  NoUndefinedVariablesRule,
  NoUnusedFragmentsRule,
  NoUnusedVariablesRule,
  UniqueFragmentNamesRule,
]

/** Throws a `GraphQLError` for a document that a real server would refuse. */
export const readDocument: (text: string) => Document = memoize((text: string) => {
  const document = parse(text, { noLocation: true })
  const [violation] = validate(EMPTY_SCHEMA, document, RULES)
  if (violation) throw violation
  const operation = document.definitions.find((node) => node.kind === Kind.OPERATION_DEFINITION)
  if (!operation) throw new GraphQLError('The document holds no operation')
  const fragments = document.definitions.filter((node) => node.kind === Kind.FRAGMENT_DEFINITION)
  return { operation, fragments: new Map(fragments.map((node) => [node.name.value, node])) }
})

/**
 * Keeps of `root` what the document selects; a selected field that a record lacks is null.
 *
 * A member of a union or interface carries `__typename`: its type, or a list of its type and its interfaces.
 * A record without one matches every named fragment and no "... on Type".
 */
export function select({ operation, fragments }: Document, root: object): unknown {
  function collectFields(selections: readonly SelectionNode[], types: unknown[]): FieldNode[] {
    const matches = (condition?: NamedTypeNode) => !condition || types.includes(condition.name.value)
    return selections.flatMap((node) => {
      if (node.kind === Kind.FIELD) return [node]
      const fragment = node.kind === Kind.INLINE_FRAGMENT ? node : fragments.get(node.name.value)
      const isUntypedSpread = node.kind === Kind.FRAGMENT_SPREAD && types.length === 0
      return fragment && (isUntypedSpread || matches(fragment.typeCondition))
        ? collectFields(fragment.selectionSet.selections, types)
        : []
    })
  }

  function project(value: unknown, selections: readonly SelectionNode[], name: string): unknown {
    if (value == null) return null
    if (selections.length === 0) return value
    if (Array.isArray(value)) return value.map((item) => project(item, selections, name))
    if (typeof value !== 'object') throw new GraphQLError(`"${name}" is a scalar and takes no selection`)

    const fields = new Map<string, { source: string; below: SelectionNode[] }>()
    for (const node of collectFields(selections, [Reflect.get(value, '__typename') ?? []].flat())) {
      const key = (node.alias ?? node.name).value
      const field = fields.get(key) ?? { source: node.name.value, below: [] }
      field.below.push(...(node.selectionSet?.selections ?? []))
      fields.set(key, field)
    }
    return Object.fromEntries(
      [...fields].map(([key, { source, below }]) => [key, project(Reflect.get(value, source), below, source)]),
    )
  }

  return project(root, operation.selectionSet.selections, 'root')
}

/** The fields from the root down to the one that selects the `{ts, data}` envelope. */
export function findRootPath({ operation }: Document): FieldNode[] {
  const path: FieldNode[] = []
  let selections = operation.selectionSet.selections
  while (!selections.some((node) => node.kind === Kind.FIELD && node.name.value === 'data')) {
    const [field] = selections
    if (selections.length > 1 || field?.kind !== Kind.FIELD) throw new GraphQLError('No result envelope is selected')
    path.push(field)
    selections = field.selectionSet?.selections ?? []
  }
  return path
}
