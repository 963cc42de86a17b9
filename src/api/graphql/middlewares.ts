import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import type { OperationVariables } from './requestOptions'

export interface MiddlewareContext<Variables = OperationVariables, Operation = object> {
  /** The operation's wrapper. */
  method: Operation
  /** With the replacements of the middlewares before this one. */
  variables: Variables
}

export type MiddlewareResult<Variables = OperationVariables> = { variables?: Variables } | undefined | void

/** May replace the variables of a call before it is queued. */
export type OperationMiddleware<Variables = OperationVariables, Operation = object> = (
  context: MiddlewareContext<Variables, Operation>,
) => MiddlewareResult<Variables> | Promise<MiddlewareResult<Variables>>

export interface MiddlewareOptions {
  /** Names the middleware in the warning when it fails. */
  id?: string
  /** Milliseconds after which the call goes on without it. */
  timeout?: number
}

interface MiddlewareCall {
  operation: object
  operationName?: string
  variables: OperationVariables
  defaultTimeout: number
}

/** The middlewares of each operation, in the order of their first registration. */
export class MiddlewareRegistry {
  private readonly byOperation = new Map<object, Map<OperationMiddleware, MiddlewareOptions>>()

  add<Variables, Operation extends object>(
    operation: Operation,
    middleware: OperationMiddleware<Variables, Operation>,
    options: MiddlewareOptions,
  ): () => void {
    // A middleware only ever gets the variables of its own operation, which a map's type cannot say.
    const entry = middleware as unknown as OperationMiddleware
    const middlewares = this.byOperation.get(operation) ?? new Map<OperationMiddleware, MiddlewareOptions>()
    this.byOperation.set(operation, middlewares.set(entry, options))

    let isRemoved = false
    return () => {
      if (!isRemoved) middlewares.delete(entry)
      isRemoved = true
    }
  }

  has(operation: object): boolean {
    return Boolean(this.byOperation.get(operation)?.size)
  }

  /** A middleware that fails or is late is skipped: it never stops the call. */
  async apply({ operation, operationName, variables, defaultTimeout }: MiddlewareCall): Promise<OperationVariables> {
    let current = variables
    for (const [middleware, { id, timeout = defaultTimeout }] of Array.from(this.byOperation.get(operation) ?? [])) {
      try {
        const promise = Promise.resolve(middleware({ method: operation, variables: current }))
        const result = await promiseTimeout({ promise, timeout })
        if (result === null) throw new TypeError('The middleware answered null')
        if (result?.variables) current = result.variables
      } catch (error) {
        logger.warn(`[${id ?? 'api'}] Unable to apply middleware for '${operationName}'`, normalizeError(error))
      }
    }
    return current
  }
}
