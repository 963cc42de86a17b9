import { computed, type Ref } from 'vue'
import { useBackgroundAction } from '@/sportline/data/polling/usePolledAction'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { useSyncState } from '@/stores/sync/useSyncState'

interface RefreshOptions {
  name: string
  load: (options: SilentInput) => Promise<void>
  /** Milliseconds. */
  period: Readonly<Ref<number>>
  /** The timer runs while this holds. */
  isPolled: () => boolean
  /** Asked at each run of the timer, so it may read the clock. */
  isWorthRefreshing?: () => boolean
}

/** A record of statistics that keeps itself fresh. A load that fails counts as made: the next waits a full period. */
export function useRefreshedStatistic({ name, load, period, isPolled, isWorthRefreshing }: RefreshOptions) {
  const condition = computed(isPolled)

  async function loadAndRecord(options: SilentInput): Promise<void> {
    try {
      await load(options)
    } finally {
      action.lastUpdate.update(name)
    }
  }

  const action = useBackgroundAction({ name, load: loadAndRecord, period })

  async function refresh(silent?: boolean): Promise<void> {
    if (condition.value && (isWorthRefreshing?.() ?? true)) await loadAndRecord({ silent })
  }
  useSyncState(refresh, period, { condition })

  return {
    loadNow: () => action.syncBackgroundRequests({ silent: true, force: true }),
    loadIfDue: () => action.syncBackgroundRequests({ silent: true }),
  }
}
