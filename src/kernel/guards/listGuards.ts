/*
 * Checks lists element by element, up to the first one that fails; an empty list passes whatever
 * the guard.
 */
import { type Guard, isArray, isNumber, isString } from './guards'

export function isArrayOf<T>(guard: Guard<T>, value: unknown): value is T[] {
  if (!isArray(value)) return false
  // Unlike `every`, this loop also visits holes, which are tested as `undefined`.
  for (let index = 0; index < value.length; index++) {
    if (!guard(value[index])) return false
  }
  return true
}

/** A guard for lists whose every element passes `guard`. */
/* @__NO_SIDE_EFFECTS__ */
export function bindIsArrayOf<T>(guard: Guard<T>): Guard<T[]> {
  return (value) => isArrayOf(guard, value)
}

export function isArrayOfStrings(value: unknown): value is string[] {
  return isArrayOf(isString, value)
}

export function isArrayOfNumbers(value: unknown): value is number[] {
  return isArrayOf(isNumber, value)
}
