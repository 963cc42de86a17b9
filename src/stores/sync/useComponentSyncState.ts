import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useSyncState, type SyncCallback, type SyncStateOptions, type SyncTimer } from './useSyncState'

/** A sync timer that schedules runs only while its component is mounted and not parked in the keep-alive cache. */
export function useComponentSyncState(
  callback: SyncCallback,
  timer: SyncTimer,
  options?: Omit<SyncStateOptions, 'suspendedByDefault'>,
) {
  const { timeout, pauseSyncState, resumeSyncState } = useSyncState(callback, timer, {
    ...options,
    suspendedByDefault: true,
  })
  onComponentActivated(resumeSyncState)
  onComponentDeactivated(pauseSyncState)
  return { timeout }
}
