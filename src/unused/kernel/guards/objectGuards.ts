import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { type Guard, isObject } from '@/kernel/guards/guards'
import { isValidInterface } from '@/kernel/guards/recordGuards'

export const isEnumOfType = bindIsEnumValueType

export const isValidObject = isValidInterface

/** True when the member `key` passes `guard`. With an optional guard the member may be missing. */
export function isObjectHasKey<Value, Key extends string, T>(
  value: Value,
  key: Key,
  guard: Guard<T>,
): value is Value & Record<Key, T> {
  return isObject(value) && guard(value[key])
}
