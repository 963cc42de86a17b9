import type { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { isObject } from '@/kernel/guards/guards'
import { buildDocument, type OperationDefinition, type RootField } from './buildDocument'

/** The input of an operation that insists on a record but reads nothing from it. */
export type EmptyInput = Record<string, never>

/** The input of an operation that can be called with the client alone. */
export type NoInput = EmptyInput | undefined

/** An `Input` that includes `undefined` may be left out. */
export type Variables<Input> = undefined extends Input ? { options?: Input } : { options: Input }

export type OperationClient = Pick<GqlBatchedClient, 'requestGraphql'>

type CallArguments<Input> = undefined extends Input
  ? [variables?: Variables<Input>, options?: RequestOptions]
  : [variables: Variables<Input>, options?: RequestOptions]

/** Calls one server operation and resolves with the `data` of its result envelope, unchecked. */
export interface Operation<Input, Result> {
  (client: OperationClient | undefined, ...call: CallArguments<Input>): Promise<Result>
  readonly operationName: string
  /** The fields from the root of the answer down to the result envelope. */
  readonly rootPath: readonly string[]
}

export type OperationInput<Called> = Called extends Operation<infer Input, infer _Result> ? Input : never
export type OperationResult<Called> = Called extends Operation<infer _Input, infer Result> ? Result : never

export interface MutationDefinition extends OperationDefinition {
  /**
   * Never repeated by the client, whatever the call's `retry`. For whatever moves money, points, spins or prizes, or
   * toggles, and for a message that people read: after a lost answer the server could not tell the repeat from a second
   * wish. Also for whatever uses up a code or an old password: the server would refuse the repeat of what it has done,
   * and would count that of a wrong PIN as a further attempt. Each mutation decides, for a forgotten one spends twice.
   */
  sendOnce: boolean
  /** See `RequestOptions`. */
  isForSession?: boolean
  isDetached?: boolean
}

function readEnvelope(answer: unknown, rootPath: readonly string[]): unknown {
  return rootPath.reduce((record, field) => {
    const value = isObject(record) ? record[field] : undefined
    if (value == null) throw new Error(`The answer lacks "${field}" of ${rootPath.join('.')}`)
    return value
  }, answer)
}

function defineOperation<Input, Result>(
  root: RootField,
  definition: OperationDefinition & Partial<MutationDefinition>,
): Operation<Input, Result> {
  const rootPath = [root, ...definition.path.split('.')]
  const accessor = (answer: unknown) => readEnvelope(answer, rootPath)
  let document: string | undefined

  // Not async: the call must be in the client's queue before a flush made in the same turn.
  function operation(
    client: OperationClient | undefined,
    variables: { options?: unknown } = {},
    options: RequestOptions = {},
  ): Promise<Result> {
    if (!client) return Promise.reject(new Error('Unexpected state'))
    document ??= buildDocument(root, definition)
    const { sendOnce, isForSession, isDetached } = definition
    const travel = {
      ...options,
      ...(sendOnce && { retry: 0 }),
      ...(isForSession && { isForSession }),
      ...(isDetached && { isDetached }),
    }
    return client.requestGraphql<Result>(document, variables, accessor, travel, described)
  }

  const described = Object.assign(operation, { operationName: definition.name, rootPath })
  return described
}

// The annotations let the bundler drop an operation that nobody calls, with its fragments.

/* @__NO_SIDE_EFFECTS__ */
export function defineQuery<Input, Result>(definition: OperationDefinition): Operation<Input, Result> {
  return defineOperation('queries', definition)
}

/* @__NO_SIDE_EFFECTS__ */
export function defineMutation<Input, Result>(definition: MutationDefinition): Operation<Input, Result> {
  return defineOperation('mutations', definition)
}
