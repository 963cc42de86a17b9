import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { Json } from '@/kernel/json/Json'
import { LogLevel } from '@/kernel/logging/LogLevel'
import { type AbstractErrorCode, DefaultErrorCode } from './AbstractErrorCode'
import { normalizeError } from './normalizeError'

/** An option that is `null` counts as not given. */
export interface AbstractErrorOptions {
  /** Defaults to the cause's message, else the technical-error text. */
  message?: string | null
  /** Defaults to the name of the class. */
  name?: string | null
  code?: AbstractErrorCode | null
  cause?: unknown
  /** Stands in for `cause`. */
  originalError?: unknown
  silent?: boolean | null
  /** Defaults to the opposite of `silent`. */
  loggable?: boolean | null
  logLevel?: LogLevel | null
  payload?: unknown
  interactive?: boolean | null
  /** Kept in the metadata under "log". */
  log?: unknown
}

export interface SerializableError {
  name: string
  message: string
  code: string
  metaData: Record<string, unknown>
  stack: string | undefined
  silent: boolean
  loggable: boolean
  payload: unknown
  interactive: boolean
  /** The remote log's format has the text "null" for a missing cause. */
  cause: SerializableError | { name: string; message: string } | 'null'
}

/** The base of every failure that the client raises itself. */
export class AbstractError extends Error {
  /** The customer must not be shown this failure. */
  silent: boolean
  /** The failure may go to the remote log and to crash reporting. */
  loggable: boolean
  logLevel: LogLevel
  code: AbstractErrorCode
  /** Data for whoever handles the failure. */
  payload: unknown
  /** Further facts for the log. */
  readonly metaData: Record<string, unknown> = {}
  declare cause?: Error
  /** The name of the concrete class, whatever `name` says. */
  readonly baseName: string
  /** The failure comes from an action of the customer. */
  interactive: boolean

  constructor(options: AbstractErrorOptions = {}) {
    const candidate = options.cause ?? options.originalError
    const cause = candidate == null ? undefined : normalizeError(candidate)
    super(options.message ?? cause?.message ?? getBootstrapTranslations().TOVU_TECHNICAL_ERROR, cause && { cause })

    this.baseName = new.target.name
    this.name = options.name ?? this.baseName
    this.logLevel = options.logLevel ?? LogLevel.ERROR
    this.code = options.code ?? new DefaultErrorCode()
    this.silent = options.silent ?? false
    this.loggable = options.loggable ?? !this.silent
    this.payload = options.payload ?? undefined
    this.interactive = Boolean(options.interactive)
    if (options.log != null) this.addLogMetaData('log', options.log)
    // Taken once more now that the name is set, so that the stack's first line carries it.
    Error.captureStackTrace?.(this, new.target)
  }

  isInteractive(): boolean {
    return this.interactive
  }

  addLogMetaData(key: string, value: unknown): void {
    this.metaData[key] = value
  }

  getSerializable(): SerializableError {
    return {
      name: this.name,
      message: this.message,
      code: this.code.toString(),
      metaData: this.metaData,
      stack: this.stack,
      silent: this.silent,
      loggable: this.loggable,
      payload: this.payload,
      interactive: this.interactive,
      cause: this.getSerializableCause(),
    }
  }

  getSerializableCause(): SerializableError['cause'] {
    const { cause } = this
    if (!cause) return 'null'
    return isAbstractError(cause) ? cause.getSerializable() : { name: cause.name, message: cause.message }
  }

  toJSON(): SerializableError {
    return this.getSerializable()
  }

  override toString(): string {
    return Json.stringify(this.getSerializable()) ?? `${this.name}: ${this.message}`
  }

  /** A copy of the same class that shares the metadata, the payload and the cause. */
  clone(): this {
    return Object.create(Object.getPrototypeOf(this), {
      ...Object.getOwnPropertyDescriptors(this),
      // Newer engines hold the stack in an accessor that answers only for the error that it was taken for.
      stack: { value: this.stack, writable: true, configurable: true },
    })
  }
}

export function isAbstractError(value: unknown): value is AbstractError {
  return value instanceof AbstractError
}
