/*
 * Loads a lazy chunk and unwraps its default export. One round makes up to three attempts, each
 * with a time limit, and turns the last failure into a `ChunkLoadError`. Around it,
 * `importComponent` either passes that error on or lets the caller's hook decide on a further
 * round.
 */
import type { Component } from 'vue'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { sleep } from '@/kernel/async/sleep'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { ChunkLoadError } from './ChunkLoadError'

/** Starts an import: `() => import('./Page.vue')`. */
export type Loader<Loaded> = () => Promise<{ default: Loaded } | Loaded>
export type ComponentLoader = Loader<Component>

export interface ImportOptions {
  /** For messages and for the error. */
  componentName?: string
  /** True unless given. When false, `onConnectionError` is asked before giving up. */
  silent?: boolean
  /** Resolves to start over, rejects to give up. */
  onConnectionError?: () => Promise<unknown>
}

const MAX_ATTEMPTS = 3
const ATTEMPT_TIMEOUT = 15_000
const RETRY_PAUSE = 1000

const debug = /* @__PURE__ */ getDebugLogger('async-component')

function hasDefaultExport<Loaded>(module: { default: Loaded } | Loaded): module is { default: Loaded } {
  return typeof module === 'object' && module !== null && 'default' in module
}

function locateChunk(loader: Loader<unknown>, failure: Error) {
  // Browsers name the address only in the message.
  const [chunkUrl, path] = /\w+:\/\/[^/\s]*(\/[^\s?#]*)\S*/.exec(failure.message) ?? []
  return { chunkUrl, chunkPath: path ?? /import\(\s*["'`]([^"'`]+)/.exec(String(loader))?.[1] }
}

async function importWithRetries<Loaded>(loader: Loader<Loaded>, componentName?: string): Promise<Loaded> {
  const name = componentName ?? 'unknown'
  const error = `Async component '${name}' import retry timed out after default timeout of ${ATTEMPT_TIMEOUT}ms`

  // Needs no condition: a success returns, and the third failure throws before any pause.
  for (let attempt = 1; ; attempt += 1) {
    debug(`Starting async component import: componentName='${name}', attempt=${attempt}`)
    try {
      // The loader is called inside the `try`, so one that throws at once is retried too.
      const module = await promiseTimeout({ promise: loader(), timeout: ATTEMPT_TIMEOUT, error })
      return hasDefaultExport(module) ? module.default : module
    } catch (caught) {
      const cause = normalizeError(caught)
      debug(`Async component '${name}' import failed, error=${cause.message}`)
      if (attempt === MAX_ATTEMPTS) {
        throw new ChunkLoadError({ cause, componentName, attempts: attempt, ...locateChunk(loader, cause) })
      }
    }
    await sleep(RETRY_PAUSE * attempt)
    debug(`Retrying import component '${name}' after ${RETRY_PAUSE * attempt}ms (attempt ${attempt + 1})`)
  }
}

/** Loads a lazy chunk, with retries, and gives its default export if it has one. Fails with a `ChunkLoadError`. */
export async function importComponent<Loaded>(
  loader: () => Promise<{ default: Loaded }>,
  options?: ImportOptions,
): Promise<Loaded>
export async function importComponent<Loaded>(loader: Loader<Loaded>, options?: ImportOptions): Promise<Loaded>
export async function importComponent<Loaded>(loader: Loader<Loaded>, options: ImportOptions = {}): Promise<Loaded> {
  const { componentName, silent = true, onConnectionError } = options
  try {
    return await importWithRetries(loader, componentName)
  } catch (error) {
    debug(`Async component '${componentName ?? 'unknown'}' import failed, silent=${silent}`)
    // Without a hook there is nobody to ask, so even an import that is not silent fails here.
    if (silent || !onConnectionError) throw error
    // The hook's rejection only means giving up; the caller gets the load error.
    await onConnectionError().catch(() => Promise.reject(error))
    // A new round has three fresh attempts, and only the hook limits the number of rounds.
    return importComponent(loader, options)
  }
}
