/** A named selection on one server type, shared by several operations. */
export interface Fragment {
  name: string
  on: string
  select: string
  /** The fragments that `select` spreads itself; those bring their own. */
  fragments?: readonly Fragment[]
}

/** The field under which all queries, or all mutations, lie. */
export type RootField = 'queries' | 'mutations'

export interface OperationDefinition {
  /** Travels as the operation name, so it is spelled out: the constant's own name does not survive minifying. */
  name: string
  /** The fields from the root field down to the result envelope, joined by dots. */
  path: string
  /** The server's type of the variable `options`; absent when the operation declares no variable. */
  input?: string
  /** The argument that receives the variable, when it is not `input`. */
  argument?: string
  /** A literal input, for an operation without a variable. */
  fixedInput?: string
  /** The selection of the envelope's `data`. */
  select: string
  /** The fragments that `select` spreads itself; those bring their own. */
  fragments?: readonly Fragment[]
}

function collectFragments(fragments: readonly Fragment[] = [], reached = new Set<Fragment>()): Set<Fragment> {
  for (const fragment of fragments) {
    if (!reached.has(fragment)) collectFragments(fragment.fragments, reached.add(fragment))
  }
  return reached
}

// The server may know a document by the hash of its text, so how a selection is wrapped in the source must not show.
function printDefinition(head: string, selection: string): string {
  return `${head} {\n  ${selection.trim().replace(/\s+/g, ' ')}\n}`
}

/** The text of an operation, followed by each fragment that it reaches, once. */
export function buildDocument(root: RootField, definition: OperationDefinition): string {
  const { name, path, input, argument = 'input', fixedInput, select, fragments } = definition
  const value = input ? '$options' : fixedInput
  const fields = [root, ...path.split('.')]
  const call = value ? `(${argument}: ${value})` : ''
  const selection = `${fields.join(' { ')}${call} { ts data { ${select} }${' }'.repeat(fields.length)}`

  return [
    // Mutations too are written as "query": the root field alone tells the server which is meant.
    printDefinition(input ? `query ${name}($options: ${input})` : `query ${name}`, selection),
    ...Array.from(collectFragments(fragments), (fragment) =>
      printDefinition(`fragment ${fragment.name} on ${fragment.on}`, fragment.select),
    ),
  ].join('\n')
}
