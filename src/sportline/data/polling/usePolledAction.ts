import type { Ref } from 'vue'
import {
  BackgroundUpdateStopwatch,
  type SyncAction,
  type SyncActionOptions,
} from '@/kernel/background-updates/BackgroundUpdateStopwatch'
import { useBackgroundRequestsLifeCycle } from '@/kernel/background-updates/useBackgroundRequestsLifeCycle'
import { type PolledList, useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import type { SyncStateOptions } from '@/stores/sync/useSyncState'
import { invalidateWithOddsFormat } from './invalidateWithOddsFormat'
import { useSyncSportline } from './useSyncSportline'

interface PolledActionOptions {
  name: string
  /** Resolves with false when it had nothing to load. */
  load: SyncAction
  /** Milliseconds. */
  period: Readonly<Ref<number>>
  /** For a list that shows live odds: they are locked when the answers fail to come. */
  getEvents?: PolledList['getEvents']
  onEnableChanged?: (isEnabled: boolean) => void
}

/**
 * The life cycle of a store that has one thing to load: it is polled while a screen has switched its background updates
 * on. A load that fails or has nothing to do is not counted as made, so the next run tries again.
 */
export function usePolledAction(options: PolledActionOptions) {
  const { startPolling, ...lifeCycle } = useBackgroundAction(options)
  startPolling()
  return lifeCycle
}

/** The same for an owner that sets up the poll itself, when it is ready or with a condition of its own. */
export function useBackgroundAction({ name, load, period, getEvents, onEnableChanged }: PolledActionOptions) {
  async function loadAndRecord(options: SyncActionOptions): Promise<void> {
    const outcome = await load(options)
    freshness?.noteAnswer()
    if (outcome !== false) lastUpdate.update(name)
  }

  const lastUpdate = new BackgroundUpdateStopwatch({ [name]: loadAndRecord })
  invalidateWithOddsFormat(lastUpdate)
  const lifeCycle = useBackgroundRequestsLifeCycle({ lastUpdate, updateInterval: period, onEnableChanged })
  const isPolled = lifeCycle.isBackgroundUpdateEnabled
  const freshness = getEvents && useListFreshness({ period, isPolled, getEvents })
  const startPolling = (options?: SyncStateOptions) =>
    useSyncSportline((silent) => lifeCycle.syncState({ silent }), period, options)
  return { ...lifeCycle, lastUpdate, startPolling }
}
