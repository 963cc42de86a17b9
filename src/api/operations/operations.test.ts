// @vitest-environment node
import {
  Kind,
  parse,
  print,
  visit,
  type ASTNode,
  type DocumentNode,
  type FieldNode,
  type SelectionSetNode,
} from 'graphql'
import { uniqBy } from 'lodash-es'
import { describe, expect, test } from 'vitest'
import type { Fragment } from '@/api/documents/buildDocument'
import type { Operation, OperationClient } from '@/api/documents/defineOperation'
import type { ResultAccessor } from '@/api/graphql/requestOptions'
import { doLogin } from '@/api/operations/auth/login'
import { doRegistration } from '@/api/operations/auth/registration'
import { doSaveFastBets } from '@/api/operations/bets/bettingSettings'
import { getBalance } from '@/api/operations/finance/balance'
import { getNavigationConfig, getRootSettingsInternational } from '@/api/operations/system/system'

type AnyOperation = Operation<unknown, unknown>

/**
 * The typeof check comes first because `in` throws on primitives. It also drops exports that are
 * plain objects, even ones with an `operationName`.
 */
const isOperation = (value: unknown): value is AnyOperation => typeof value === 'function' && 'operationName' in value

/**
 * The glob runs eagerly, so a new operation module joins these tests without being registered.
 * Leaving out test files keeps this file from importing itself.
 */
const modules = import.meta.glob<Record<string, unknown>>(['./**/*.ts', '!./**/*.test.ts'], { eager: true })
/**
 * `name` is the export's name, kept beside the operation so that a later test can compare it with
 * the name in the document.
 */
const operations = Object.values(modules).flatMap((module) =>
  Object.entries(module).flatMap(([name, operation]) => (isOperation(operation) ? [{ name, operation }] : [])),
)

/**
 * Only files directly in the fragments folder match, and each of their exports is read as a
 * fragment with a `name`.
 */
const fragmentFiles = import.meta.glob<Record<string, Fragment>>('../fragments/*.ts', { eager: true })
const definedFragments = Object.values(fragmentFiles).flatMap((file) => Object.values(file).map(({ name }) => name))

/** What an operation hands to the client, in the very turn in which it is called. */
function callOf(operation: unknown, ...call: Parameters<AnyOperation> extends [unknown, ...infer Rest] ? Rest : never) {
  let request:
    | { text: string; variables: unknown; accessor: ResultAccessor; options: unknown; key: unknown }
    | undefined
  const client: OperationClient = {
    requestGraphql(text, variables, accessor, options, key) {
      request = { text, variables, accessor, options, key }
      // The promise never settles, so the operation gets no answer and nothing is sent. The
      // accessor runs only when a test calls it.
      return new Promise(() => {})
    },
  }
  // The result is dropped without awaiting, so `request` is filled only if the operation calls the
  // client before its first await. Otherwise the next line throws.
  if (isOperation(operation)) void operation(client, ...call)
  if (!request) throw new Error('The client was not called')
  return request
}

/**
 * An absent or empty selection set leaves `field` undefined and throws, just as a fragment or a
 * second selection does.
 */
function onlyField(selectionSet: SelectionSetNode | undefined): FieldNode {
  const [field, ...others] = selectionSet?.selections ?? []
  if (field?.kind !== Kind.FIELD || others.length) throw new Error('Expected exactly one field')
  return field
}

function spreadsOf(node: ASTNode): string[] {
  const names: string[] = []
  // `void` matters here: `visit` treats a returned value as an edit of the node, and `push`
  // returns the new length.
  visit(node, { FragmentSpread: ({ name }) => void names.push(name.value) })
  return names
}

const fragmentsOf = ({ definitions }: DocumentNode) =>
  definitions.filter((node) => node.kind === Kind.FRAGMENT_DEFINITION)

test('each operation has a name of its own', () => {
  const names = operations.map(({ operation }) => operation.operationName)
  // Guards against a glob that matches nothing, which would let the duplicate check pass on an
  // empty list.
  expect(names).toContain('getBalance')
  // Keeps each repeat after the first: in a, b, a the last has index 2 but `indexOf` gives 0.
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])
})

test.each(operations)('$name sends a sound document and finds its envelope', ({ name, operation }) => {
  const { text, accessor } = callOf(operation)
  const document = parse(text)
  const [definition] = document.definitions
  if (definition?.kind !== Kind.OPERATION_DEFINITION) throw new Error('The operation must come first')

  // Mutations are also sent as a `query` document; what sets them apart is the root field
  // `mutations`.
  expect([definition.operation, definition.name?.value]).toEqual(['query', name])
  expect(text.includes('mutations')).toBe(operation.rootPath[0] === 'mutations')
  // Declared once and used once, or neither.
  expect(text.match(/\$options/g)?.length ?? 0).toBe(2 * (definition.variableDefinitions?.length ?? 0))

  // Every spread is defined, once, and nothing else is.
  const defined = fragmentsOf(document).map((fragment) => fragment.name.value)
  // Only the spreads are deduplicated, so a fragment defined twice leaves an extra name on the
  // left and fails.
  expect(defined.sort()).toEqual([...new Set(spreadsOf(document))].sort())

  let selectionSet: SelectionSetNode | undefined = definition.selectionSet
  for (const fieldName of operation.rootPath) {
    const field = onlyField(selectionSet)
    expect(field.name.value).toBe(fieldName)
    selectionSet = field.selectionSet
  }
  expect(selectionSet?.selections.map((node) => node.kind === Kind.FIELD && node.name.value)).toEqual(['ts', 'data'])

  const envelope = { ts: 1, data: null }
  // `reduceRight` wraps from the inside out: queries, finance, getBalance becomes { queries: {
  // finance: { getBalance: envelope } } }. `toBe` demands the same object back, and null `data`
  // must not count as a missing envelope.
  expect(accessor(operation.rootPath.reduceRight<unknown>((inner, field) => ({ [field]: inner }), envelope))).toBe(
    envelope,
  )
})

test('every fragment is in use, and a name always stands for the same selection', () => {
  const sent = operations.flatMap(({ operation }) => fragmentsOf(parse(callOf(operation).text)))
  // A fragment shared by several operations prints alike and counts once. Two selections under one
  // name both stay, so that name appears twice and the comparison fails, as it does for a fragment
  // no operation sends.
  const selections = uniqBy(sent, (fragment) => print(fragment))
  expect(selections.map(({ name }) => name.value).sort()).toEqual(definedFragments.sort())
})

test.each([
  [doLogin, 'query doLogin($options: LoginInput!) { mutations { auth { login(loginInput: $options) { ts data {'],
  [doRegistration, 'submit(inputForm: $options)'],
  [doSaveFastBets, '($options: [Int!]!) { mutations { customer { saveFastBets(fastBets: $options)'],
  [getNavigationConfig, 'query getNavigationConfig { queries { system { getNavigation(input: { list: [] })'],
  [getRootSettingsInternational, 'countriesData: phonePrefixes {'],
])('irregular document %# reads as the server expects', (operation, expected) => {
  // Collapsing whitespace lets the expected text ignore the line breaks and indentation of the
  // templates.
  expect(callOf(operation).text.replace(/\s+/g, ' ')).toContain(expected)
})

describe('calling an operation', () => {
  test('passes the variables and options on, with itself as the key of its middlewares', () => {
    expect(callOf(getBalance)).toMatchObject({ variables: {}, options: {}, key: getBalance })
    expect(callOf(doSaveFastBets, { options: [10, 50] }, { retry: 0 })).toMatchObject({
      variables: { options: [10, 50] },
      options: { retry: 0 },
    })
  })

  test('rejects without a client', async () => {
    await expect(getBalance(undefined)).rejects.toThrow('Unexpected state')
  })

  // The path breaks at a different depth in each case: at the root, at the first field, at a
  // string midway and at a null envelope. The error must name the full path.
  test.each([null, {}, { queries: 'text' }, { queries: { finance: { getBalance: null } } }])(
    'fails on the answer %j, which lacks the envelope',
    (answer) => {
      expect(() => callOf(getBalance).accessor(answer)).toThrow('queries.finance.getBalance')
    },
  )
})
