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
  /** What `fieldsOf` has worked out, by selection and type. */
  fields: Map<readonly SelectionNode[], Map<string, Field[]>>
}

interface Field {
  key: string
  source: string
  below: SelectionNode[]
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
  return { operation, fragments: new Map(fragments.map((node) => [node.name.value, node])), fields: new Map() }
})

function collectNodes({ fragments }: Document, selections: readonly SelectionNode[], types: unknown[]): FieldNode[] {
  const matches = (condition?: NamedTypeNode) => !condition || types.includes(condition.name.value)
  function collect(below: readonly SelectionNode[]): FieldNode[] {
    return below.flatMap((node) => {
      if (node.kind === Kind.FIELD) return [node]
      const fragment = node.kind === Kind.INLINE_FRAGMENT ? node : fragments.get(node.name.value)
      const isUntypedSpread = node.kind === Kind.FRAGMENT_SPREAD && types.length === 0
      return fragment && (isUntypedSpread || matches(fragment.typeCondition))
        ? collect(fragment.selectionSet.selections)
        : []
    })
  }
  return collect(selections)
}

/** Worked out once for each kind of record, since an answer may hold thousands of one kind. */
function fieldsOf(document: Document, selections: readonly SelectionNode[], record: object): Field[] {
  const type: unknown = Reflect.get(record, '__typename') ?? []
  const byType = document.fields.get(selections) ?? new Map<string, Field[]>()
  const known = byType.get(String(type))
  if (known) return known

  const fields = new Map<string, Field>()
  for (const node of collectNodes(document, selections, [type].flat())) {
    const key = (node.alias ?? node.name).value
    const field = fields.get(key) ?? { key, source: node.name.value, below: [] }
    field.below.push(...(node.selectionSet?.selections ?? []))
    fields.set(key, field)
  }
  const found = [...fields.values()]
  document.fields.set(selections, byType.set(String(type), found))
  return found
}

/**
 * Keeps of `root` what the document selects; a selected field that a record lacks is null.
 *
 * A member of a union or interface carries `__typename`: its type, or a list of its type and its interfaces.
 * A record without one matches every named fragment and no "... on Type".
 */
export function select(document: Document, root: object): unknown {
  function project(value: unknown, selections: readonly SelectionNode[], name: string): unknown {
    if (value == null) return null
    if (selections.length === 0) return value
    if (Array.isArray(value)) return value.map((item) => project(item, selections, name))
    if (typeof value !== 'object') throw new GraphQLError(`"${name}" is a scalar and takes no selection`)
    const record: Record<string, unknown> = {}
    for (const { key, source, below } of fieldsOf(document, selections, value))
      record[key] = project(Reflect.get(value, source), below, source)
    return record
  }

  return project(root, document.operation.selectionSet.selections, 'root')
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
