import { AbstractError } from '@/kernel/errors/AbstractError'
import { isArray, isRecord } from './guards'

type Check = (value: unknown) => boolean

/** A check for each field that the code relies on. The other fields are taken on trust. */
export type Shape<T> = { readonly [Field in keyof T]?: Check }

let latestAnswers: readonly string[] = []

/** Keeps the names of the last answers, for the report of one that cannot be read. As many travel together at most. */
export function noteAnswer(operationName: string, answer: unknown): void {
  const name = answer === null ? `${operationName} (null)` : operationName
  latestAnswers = [name, ...latestAnswers.filter((other) => other !== name)].slice(0, 6)
}

/** The server answered, but not with what was asked for. It is logged but opens no dialog, as a poll may bring it again and again. */
export class UnreadableAnswerError extends AbstractError {
  constructor(value: unknown) {
    // Only the kind of the value: an answer may hold personal data.
    const log = `${Object.prototype.toString.call(value)} after the answers to ${latestAnswers.join(', ')}`
    super({ name: 'UnreadableAnswerError', silent: true, loggable: true, log })
  }
}

function fits(value: unknown, shape: Check | Shape<Record<string, unknown>>): boolean {
  if (typeof shape === 'function') return shape(value)
  return isRecord(value) && Object.entries(shape).every(([field, check]) => !check || check(value[field]))
}

/** The record, when it is one and has the shape; otherwise throws. */
export function readRecord<T>(value: T, shape: Shape<NonNullable<NoInfer<T>>> = {}): NonNullable<T> {
  if (value == null || !fits(value, shape)) throw new UnreadableAnswerError(value)
  return value
}

/** The list without its bad items. Throws when it is no list, or holds nothing but bad items: neither means "empty". */
export function readList<T>(
  list: readonly T[] | null | undefined,
  shape: Check | Shape<NonNullable<NoInfer<T>>> = {},
): NonNullable<T>[] {
  const items = keepReadable(list, shape)
  if (!isArray(list) || (items.length === 0 && list.length > 0)) throw new UnreadableAnswerError(list)
  return items
}

/** `readList` for a list that the server sends as `null` when there is nothing. */
export function readNullableList<T>(
  list: readonly T[] | null | undefined,
  shape: Check | Shape<NonNullable<NoInfer<T>>> = {},
): NonNullable<T>[] {
  return list === null ? [] : readList<T>(list, shape)
}

/** For a list that a screen can do without: its good items, and none when it is no list. */
export function keepReadable<T>(
  list: readonly T[] | null | undefined,
  shape: Check | Shape<NonNullable<NoInfer<T>>> = {},
): NonNullable<T>[] {
  if (!Array.isArray(list)) return []
  return list.filter((item) => item != null && fits(item, shape))
}

/** Checks a field that may be `null` or absent. */
/* @__NO_SIDE_EFFECTS__ */
export function optional(shape: Check | Shape<Record<string, unknown>>): Check {
  return (value) => value == null || fits(value, shape)
}

/** Checks a field that holds a record. */
/* @__NO_SIDE_EFFECTS__ */
export function recordOf(shape: Shape<Record<string, unknown>>): Check {
  return (value) => fits(value, shape)
}

/** Checks a field that holds a list, all of whose items must be good. */
/* @__NO_SIDE_EFFECTS__ */
export function listOf(shape: Check | Shape<Record<string, unknown>> = {}): Check {
  return (value) => isArray(value) && value.every((item) => fits(item, shape))
}
