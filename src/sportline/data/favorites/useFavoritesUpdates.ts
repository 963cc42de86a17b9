import { type MaybeRefOrGetter, toValue } from 'vue'
import { BackgroundUpdateStopwatch, type SyncAction } from '@/kernel/background-updates/BackgroundUpdateStopwatch'
import { type PolledList, useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import { getDueAge } from '@/sportline/data/polling/getDueAge'
import { invalidateWithOddsFormat } from '@/sportline/data/polling/invalidateWithOddsFormat'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { type IdsConsumers, useIdsConsumers } from './useIdsConsumers'

export interface RunOptions extends SilentInput {
  /** Runs even when the last run is younger than the period. */
  force?: boolean
}

interface FavoritesUpdatesOptions<Name extends string> {
  idsAction: Name
  eventsAction: Name
  /** An action resolves with false when it loaded nothing, so that the next run tries again. */
  actions: Record<Name, SyncAction>
  /** Milliseconds. */
  period: MaybeRefOrGetter<number>
  getEvents: PolledList['getEvents']
}

/** Gives the `login` of a request for favourites. It is new each time, so that no cache on the way can answer. */
export function useUncachedLogin(): () => string {
  const customer = useCustomerDataStore()
  return () => `${customer.login}-${Date.now()}`
}

/** When a list of favourites reloads its ids and its events: the switches of the screens, and the time of each last run. */
export function useFavoritesUpdates<Name extends string>(options: FavoritesUpdatesOptions<Name>) {
  const { idsAction, eventsAction, actions, period } = options
  const lastUpdate = new BackgroundUpdateStopwatch<Name>(actions)
  invalidateWithOddsFormat(lastUpdate)
  const { hasConsumers, mergeConsumers } = useIdsConsumers()
  let isEventsPolled = false
  const freshness = useListFreshness({ period, isPolled: () => isEventsPolled, getEvents: options.getEvents })

  async function run(name: Name, { force, silent }: RunOptions = {}): Promise<void> {
    if (!force && !lastUpdate.isIntervalElapsed(name, getDueAge(toValue(period)))) return
    const outcome = await actions[name]({ silent })
    if (name === eventsAction) freshness.noteAnswer()
    if (outcome !== false) lastUpdate.update(name)
  }

  /** Loads what some screen wants and is due. A failure of one load neither stops the other nor goes further. */
  async function runWanted({ silent }: SilentInput): Promise<void> {
    await Promise.allSettled([
      hasConsumers.value && run(idsAction, { silent }),
      isEventsPolled && run(eventsAction, { silent }),
    ])
  }

  function onIdsChanged(): void {
    if (isEventsPolled) void run(eventsAction, { force: true, silent: true })
    else lastUpdate.invalidate(eventsAction)
  }

  function setIsEventsBackgroundUpdateAvailable(isEnabled: boolean): void {
    if (isEnabled === isEventsPolled) return
    isEventsPolled = isEnabled
    if (isEnabled) void run(eventsAction, { silent: true })
  }

  function setIsBackgroundIdsUpdateAvailable(consumers: IdsConsumers): void {
    mergeConsumers(consumers)
    void run(idsAction, { silent: true })
  }

  onLogout(() => lastUpdate.invalidate())

  return {
    run,
    runWanted,
    onIdsChanged,
    isEventsPolled: () => isEventsPolled,
    switches: { setIsEventsBackgroundUpdateAvailable, setIsBackgroundIdsUpdateAvailable },
  }
}
