/*
 * Turns a log call into an entry and sends it to a remote action, to the console, or to both. The
 * options live in the app scope, or in the logger's own fallback while there is none, and are read
 * anew for each entry. The level methods and the namespaces all end in `sendLog`, which starts the
 * saving without waiting for it.
 */
import { getLocationHref } from '@/kernel/environment/environment'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { NoScopeError } from '@/kernel/scoped/scopeErrors'
import { writeToConsole } from './consoleOutput'
import { createLogEntry, type LogEntry, type LogMessage } from './logEntry'
import { LoggerNamespace } from './LoggerNamespace'
import { LogLevel } from './LogLevel'
import { maskQueryValues } from './maskQueryValues'

/** One entry as the server's log takes it. */
export interface RemoteLogRecord {
  appName: string
  appVersion: string
  level: LogLevel
  line: number
  column: number
  error: string
  file: string
  url: string
  ts: number
  stacktrace: string
  payload: string
}

export type RemoteSaveAction = (record: RemoteLogRecord) => Promise<unknown>

export interface LoggerOptions {
  appName: string
  appVersion: string
  remoteSaveAction?: RemoteSaveAction
  /** The least severe level that is saved remotely; without it, every level is. */
  remoteSaveActionLogLevel?: LogLevel
  /** Asked only while a remote action is set; without one, the console is all there is. */
  isConsoleOutputAllowed?: () => boolean
}

export interface LoggerState {
  loaded: boolean
  options: LoggerOptions
}

/**
 * The order counts: a threshold lets through itself and what stands before it. For WARN, at index
 * 1, `slice(0, 2)` gives ERROR and WARN.
 */
const LEVELS_BY_SEVERITY = [LogLevel.ERROR, LogLevel.WARN, LogLevel.INFO, LogLevel.DEBUG]

/**
 * A function, so that the fallback does not share its options object with a scope:
 * `setRemoteSaveAction` writes into it.
 */
const createState = (): LoggerState => ({
  loaded: false,
  options: { appName: '', appVersion: '', remoteSaveActionLogLevel: LogLevel.DEBUG },
})

const stateKey = defineScoped('logging/logger', createState)

function readPageAddress(): string {
  try {
    return maskQueryValues(getLocationHref())
  } catch {
    // Early in the start there is no address yet, and the entry matters more.
    return ''
  }
}

/**
 * The action is called inside the `try`, so a throw and a rejection both end in the `catch`, and
 * the promise that `sendLog` leaves unawaited does not reject.
 */
async function saveRemotely(options: LoggerOptions, level: LogLevel, entry: LogEntry): Promise<void> {
  try {
    await options.remoteSaveAction?.({
      appName: options.appName,
      appVersion: options.appVersion,
      level,
      line: 0,
      column: 0,
      error: entry.text,
      file: '',
      url: readPageAddress(),
      ts: 0,
      stacktrace: entry.stack,
      payload: entry.payload,
    })
  } catch {
    // Logging this failure would only cause the next one.
  }
}

function print(level: LogLevel, { text, stack, consoleDetail }: LogEntry): void {
  const line = stack ? `${text}\n[Stacktrace]: ${stack}` : text
  // Passing `undefined` on would print it as a second value.
  if (consoleDetail === undefined) writeToConsole(level, line)
  else writeToConsole(level, line, consoleDetail)
}

export class Logger {
  private readonly fallbackState = createState()
  /**
   * Holds causes, not the errors passed in, and compares by identity. Being weak, it does not keep
   * logged errors in memory.
   */
  private readonly processedErrors = new WeakSet<Error>()

  static isLoggableLevel(level: LogLevel, threshold?: LogLevel): boolean {
    if (!threshold) return true
    return LEVELS_BY_SEVERITY.slice(0, LEVELS_BY_SEVERITY.indexOf(threshold) + 1).includes(level)
  }

  /**
   * Replaces the options as a whole: an action set earlier is gone unless `options` has it. The
   * object is kept, not copied, so `setRemoteSaveAction` later changes the caller's.
   */
  init(options: LoggerOptions): void {
    Object.assign(this.readState(), { options, loaded: true })
  }

  setRemoteSaveAction(action: RemoteSaveAction | undefined): void {
    this.readState().options.remoteSaveAction = action
  }

  /**
   * Only a missing scope leads to the fallback, and nothing is copied from there to a scope found
   * later.
   */
  readState(): LoggerState {
    try {
      return useScoped(stateKey)
    } catch (error) {
      if (error instanceof NoScopeError) return this.fallbackState
      throw error
    }
  }

  error(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sendLog(LogLevel.ERROR, message, detail, error)
  }

  warn(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sendLog(LogLevel.WARN, message, detail, error)
  }

  info(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sendLog(LogLevel.INFO, message, detail, error)
  }

  debug(message: LogMessage, detail?: unknown, error?: unknown): void {
    this.sendLog(LogLevel.DEBUG, message, detail, error)
  }

  createNamespace(name?: string): LoggerNamespace {
    return new LoggerNamespace(this, name ? [name] : [])
  }

  sendLog(
    level: LogLevel,
    message: LogMessage,
    detail?: unknown,
    error?: unknown,
    namespaces: readonly string[] = [],
  ): void {
    const { loaded, options } = this.readState()
    if (!loaded) {
      console.warn('LOGGING CALLED WITH DEFAULT PARAMETERS! To setup logger please call logger.init() action!')
    }

    const cause = message instanceof AbstractError ? message.cause : undefined
    if (cause && !this.processedErrors.has(cause)) {
      // Marked before the recursion, so a chain that loops back on itself ends. `detail` and
      // `error` belong to the outer entry and are not passed on, but the namespaces are.
      this.processedErrors.add(cause)
      this.sendLog(level, cause, undefined, undefined, namespaces)
    }

    const entry = createLogEntry(message, detail, error)
    if (namespaces.length > 0) entry.text = `${namespaces.map((name) => `[${name}]`).join('')} ${entry.text}`

    if (options.remoteSaveAction && Logger.isLoggableLevel(level, options.remoteSaveActionLogLevel)) {
      void saveRemotely(options, level, entry)
    }
    // With an action set and no console permission, an entry below the threshold goes nowhere.
    if (!options.remoteSaveAction || options.isConsoleOutputAllowed?.()) print(level, entry)
  }
}

export const logger = /* @__PURE__ */ new Logger()
