import type { Debug, Debugger } from 'debug'
import { maskAnalyticsPayload } from '@/kernel/url/analyticsMasking'

export interface DebugLogger {
  (formatter: unknown, ...values: unknown[]): void
  readonly enabled: boolean
}

// The library loads only for a developer who has switched a namespace on.
let library: Debug | undefined
let loading: Promise<void> | undefined

/** Addresses turn up in the lines of many loggers, and some hold the token of a link that the customer was sent. */
function printWithTime(...line: unknown[]): void {
  const [message, ...values] = maskAnalyticsPayload(line)
  console.log(`[${new Date().toISOString().slice(11, 23)}] ${message}`, ...values)
}

/** Switches on the namespaces of a pattern such as "api:*", and all others off. Never rejects. */
export async function setDebugNamespaces(pattern: string): Promise<void> {
  if (!pattern && !loading) return
  loading ??= import('debug').then((module) => {
    library = Object.assign(module.default, { log: printWithTime })
  }, console.warn)
  if (!library) await loading
  library?.enable(pattern)
}

/** A logger that stays quiet until its namespace (such as "api:client") is switched on. */
/* @__NO_SIDE_EFFECTS__ */
export function getDebugLogger(namespace: string): DebugLogger {
  let logger: Debugger | undefined
  const getLogger = () => (logger ??= library?.(namespace))
  const log = (formatter: unknown, ...values: unknown[]) => getLogger()?.(formatter, ...values)
  log.enabled = false
  return Object.defineProperty(log, 'enabled', { get: () => getLogger()?.enabled ?? false })
}
