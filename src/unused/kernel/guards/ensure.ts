import type { Guard } from '@/kernel/guards/guards'

/** The value, typed, when it passes the guard; otherwise throws. */
export function ensure<T>(guard: Guard<T>, value: unknown, message = 'Unexpected value'): T {
  if (!guard(value)) throw new TypeError(message)
  return value
}
