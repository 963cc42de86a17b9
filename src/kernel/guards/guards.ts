/** Tells whether a value from outside has the shape `T`. A guard never throws. */
export type Guard<T> = (value: unknown) => value is T

export function isString(value: unknown): value is string {
  return typeof value === 'string'
}

/** Refuses `NaN`; accepts the infinities. */
export function isNumber(value: unknown): value is number {
  return typeof value === 'number' && !Number.isNaN(value)
}

export function isNumberFinite(value: unknown): value is number {
  return Number.isFinite(value)
}

/** The server writes some ids as text. */
export function isId(value: unknown): value is number | string {
  return isString(value) || isNumberFinite(value)
}

const LAST_DATE = 8.64e15

/** Milliseconds that a `Date` can hold; formatting any others throws. */
export function isTimestamp(value: unknown): value is number {
  return typeof value === 'number' && Math.abs(value) <= LAST_DATE
}

export function isBoolean(value: unknown): value is boolean {
  return typeof value === 'boolean'
}

/** Any object whose members can be read, lists included. */
export function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null
}

/** An object that is not a list. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return isObject(value) && !Array.isArray(value)
}

export function isArray(value: unknown): value is unknown[] {
  return Array.isArray(value)
}

export function isFunction(value: unknown): value is (...args: unknown[]) => unknown {
  return typeof value === 'function'
}

/** Also knows errors of other frames, which `instanceof` alone would miss. */
export function isError(value: unknown): value is Error {
  return value instanceof Error || Object.prototype.toString.call(value) === '[object Error]'
}

export function isUndefined(value: unknown): value is undefined {
  return value === undefined
}

export function isNull(value: unknown): value is null {
  return value === null
}

export function isNotNull<T>(value: T): value is Exclude<T, null> {
  return value !== null
}

export function isNullOrUndefined(value: unknown): value is null | undefined {
  return value === null || value === undefined
}

export function isOptionalString(value: unknown): value is string | undefined {
  return value === undefined || isString(value)
}

export function isOptionalNumber(value: unknown): value is number | undefined {
  return value === undefined || isNumber(value)
}

export function isOptionalBoolean(value: unknown): value is boolean | undefined {
  return value === undefined || isBoolean(value)
}

export function isOptionalArray(value: unknown): value is unknown[] | undefined {
  return value === undefined || isArray(value)
}
