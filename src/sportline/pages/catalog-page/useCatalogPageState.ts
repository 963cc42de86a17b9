import { computed, type Ref, ref, shallowRef } from 'vue'
import { whileAwaited } from '@/api/connection/whileAwaited'
import { useAwaitConditionQueue } from '@/kernel/async/useAwaitConditionQueue'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import type { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import { useSportlinePageIdentifier } from '@/sportline/data/navigation/pageState'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useCustomerStreamIdsService } from '@/sportline/data/streams/streamAccessors'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { isMissingRecordError } from './isMissingRecordError'
import { type LoadEventsOfId, useEventsOfId } from './useEventsOfId'

/** What a region or a league page loads. */
export interface CatalogLoadingConfig {
  id: string
  /** The date filter that the page before has handed over. */
  filter?: SportDateTimeFilter
}

interface CatalogPageOptions<Answer> {
  consumerKey: CustomerBasedIdsBackgroundUpdateKey
  period: Readonly<Ref<number>>
  loadRecord: (input: SilentInput & { id: string }) => Promise<Answer>
  loadEvents: LoadEventsOfId
}

/** The part of a store that the region and league pages have in common: one record of the catalogue and its events. */
export function useCatalogPageState<Answer>({
  consumerKey,
  period,
  loadRecord,
  loadEvents,
}: CatalogPageOptions<Answer>) {
  const favorites = useCustomerFavoritesService()
  const streams = useCustomerStreamIdsService()

  const id = ref<string | null>(null)
  const filter = shallowRef<SportDateTimeFilter>()
  const record = shallowRef<Answer | null>(null)
  /** Why there is nothing to show. */
  const failure = ref<'missing' | 'failed' | null>(null)
  const events = useEventsOfId(id, loadEvents)

  const isReady = computed(() => record.value !== null && events.isLoaded.value)
  const { awaitCondition } = useAwaitConditionQueue({
    value: () => isReady.value || failure.value !== null,
    condition: Boolean,
    source: `Sportline ${consumerKey} page is loaded`,
  })

  /** The events bring their own names, so a poll need not ask for the record again. */
  async function loadMissingRecord(wantedId: string, silent?: boolean): Promise<void> {
    if (record.value) return
    const answer = await loadRecord({ id: wantedId, silent })
    if (id.value === wantedId) record.value = reuseUnchanged(record.value, answer)
  }

  async function load({ silent }: SilentInput): Promise<false | void> {
    const wantedId = id.value
    if (!wantedId) return false
    try {
      await Promise.all([loadMissingRecord(wantedId, silent), events.load({ silent })])
    } catch (error) {
      const isMissing = isMissingRecordError(error)
      if (id.value === wantedId && !isReady.value) failure.value = isMissing ? 'missing' : 'failed'
      if (!isMissing) throw error
      return false
    }
    if (id.value !== wantedId) return false
    failure.value = null
  }

  const poll = usePolledAction({ name: 'events', period, load, getEvents: events.getEvents })

  /** Another id empties the page at once. */
  function setConfig(config: CatalogLoadingConfig | null): void {
    filter.value = config?.filter
    if (config?.id === id.value) return
    id.value = config?.id ?? null
    record.value = null
    failure.value = null
  }

  /** It leaves the poll to the page: the visitor may be elsewhere by the time it ends. */
  async function initialRequests(): Promise<void> {
    failure.value = null
    await Promise.all([
      whileAwaited(() => poll.syncBackgroundRequests({ silent: true, force: true })),
      favorites.initialRequests(),
      streams.initialRequests(),
    ])
  }

  function setBackgroundUpdateEnabled(isEnabled: boolean): void {
    void poll.setBackgroundUpdateEnabled(isEnabled)
    favorites.setIsBackgroundIdsUpdateAvailable(consumerKey, isEnabled)
    streams.setIsBackgroundIdsUpdateAvailable(consumerKey, isEnabled)
  }

  return {
    id,
    record,
    eventsList: events.list,
    setConfig,
    page: {
      ...useSportlinePageIdentifier(),
      filter,
      isReady,
      status: computed((): LoadStatus => {
        if (failure.value === 'failed') return 'failed'
        return isReady.value || failure.value ? 'ready' : 'loading'
      }),
      /** The server does not know it, or has no events for it. */
      isGone: computed(() => failure.value === 'missing' || (isReady.value && events.list.value.length === 0)),
      initialRequests,
      syncBackgroundRequests: () => poll.syncBackgroundRequests({ silent: true }),
      /** Also ends when the load has failed. */
      awaitStateIsLoaded: () => awaitCondition(),
      setBackgroundUpdateEnabled,
    },
  }
}
