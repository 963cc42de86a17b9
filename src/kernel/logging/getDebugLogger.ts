import createDebug, { type Debugger } from 'debug'

export type DebugLogger = Debugger

/** A logger that stays quiet until its namespace (such as "api:client") is switched on. */
export function getDebugLogger(namespace: string): DebugLogger {
  return createDebug(namespace)
}
