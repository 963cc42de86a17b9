import type { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import type { MiddlewareOptions, OperationMiddleware } from '@/api/graphql/middlewares'
import type { Operation, Variables } from './defineOperation'

type MiddlewareClient = Pick<GqlBatchedClient, 'addMiddleware'>

export type Middleware<Input, Result> = OperationMiddleware<Variables<Input>, Operation<Input, Result>>

/** Lets `middleware` replace the variables of every call of `operation`, until `stop` is called. */
export function useOperationMiddleware<Input, Result>(
  client: MiddlewareClient,
  operation: Operation<Input, Result>,
  middleware: Middleware<Input, Result>,
  options: MiddlewareOptions = {},
): { stop: () => void } {
  return { stop: client.addMiddleware(operation, middleware, options) }
}

/** `useOperationMiddleware` with its operation filled in. */
/* @__NO_SIDE_EFFECTS__ */
export function defineMiddlewareHook<Input, Result>(operation: Operation<Input, Result>) {
  return (client: MiddlewareClient, middleware: Middleware<Input, Result>, options?: MiddlewareOptions) =>
    useOperationMiddleware(client, operation, middleware, options)
}
