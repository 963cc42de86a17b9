import { computed, type ComputedRef } from 'vue'
import { reuseUnchanged } from './reuseUnchanged'

/** A computed that stays the same record while its content is equal, and so wakes nobody and empties no cache. */
export function computedByContent<Data>(read: () => Data): ComputedRef<Data> {
  return computed<Data>((previous) => reuseUnchanged(previous, read()))
}
