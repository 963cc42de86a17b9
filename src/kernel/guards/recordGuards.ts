import { type Guard, isRecord } from './guards'

/** One guard, or a list of guards of which at least one must hold. */
export type FieldGuard<T> = Guard<T> | readonly Guard<T>[]

/** A guard for every field of `T`, the optional ones too: `{ id: isNumber, name: [isUndefined, isString] }`. */
export type FieldTable<T> = { readonly [Field in keyof T]-?: FieldGuard<T[Field]> }

type GuardedType<G> = G extends Guard<infer T> ? T : never

// These checks run over thousands of records a poll, so they use plain loops and allocate nothing.
function passes(guard: FieldGuard<unknown>, value: unknown): boolean {
  if (typeof guard === 'function') return guard(value)
  for (let index = 0; index < guard.length; index++) {
    if (guard[index]?.(value)) return true
  }
  return false
}

/** True for a record whose fields pass the table. A missing field is tested as `undefined`; further fields are allowed. */
export function isValidInterface<T>(value: unknown, table: FieldTable<T>): value is T {
  if (!isRecord(value)) return false
  for (const field in table) {
    if (!passes(table[field], value[field])) return false
  }
  return true
}

/** `isValidInterface` as a guard of its own, for nesting in other tables. */
/* @__NO_SIDE_EFFECTS__ */
export function bindIsValidInterface<T>(table: FieldTable<T>): Guard<T> {
  return (value) => isValidInterface(value, table)
}

/** True for a record whose every member passes one of `guards`. */
export function isObjectValues<G extends Guard<unknown>>(
  guards: G | readonly G[],
  value: unknown,
): value is Record<string, GuardedType<G>> {
  if (!isRecord(value)) return false
  for (const key in value) {
    if (!passes(guards, value[key])) return false
  }
  return true
}
