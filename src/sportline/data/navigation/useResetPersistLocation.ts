/*
 * Forgets a remembered location, either on demand or only when the site's reset setting is on.
 */
import { type MaybeRefOrGetter, toValue } from 'vue'
import {
  type PersistLocationKey,
  useResetPersistLocationSettings,
  useSportlinePersistFilterStore,
} from './useSportlinePersistFilterStore'

export function useResetPersistLocation() {
  const store = useSportlinePersistFilterStore()
  const { isResetLocationEnabled } = useResetPersistLocationSettings()

  // Ignores the setting. A key given as a ref or getter is read at the moment of the call, not
  // when the composable is set up.
  function forcePersistLocationReset(key: MaybeRefOrGetter<PersistLocationKey>): void {
    store.resetPersistLocation(toValue(key))
  }

  /** For a page that is being left. */
  function handlePersistLocationReset(key: MaybeRefOrGetter<PersistLocationKey>): void {
    if (isResetLocationEnabled.value) forcePersistLocationReset(key)
  }

  return { handlePersistLocationReset, forcePersistLocationReset }
}
