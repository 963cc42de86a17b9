/*
 * Loads the highest-odds events while their entry is selected, and otherwise just the counters
 * that tell whether the entry is worth offering. Two background actions with opposite conditions
 * share this work, so a sync sends at most one of the two requests. Answers and broadcast changes
 * both end up in one `response` ref, from which the list and its flags are derived. The caller
 * must run `onInit` once to attach the listener and start the polls.
 */
import { computed, type Ref, ref, shallowRef } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useSportlineEventsChangesListeners } from '@/sportline/data/broadcast/useSportlineEventsChangesListeners'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SportElement } from '@/sportline/data/model/elements'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { useCountSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { useZeroMarginSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { useBackgroundAction } from '@/sportline/data/polling/usePolledAction'
import { useIsZeroMarginEnabledRef, useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import {
  useHasZeroMarginRef,
  useIsCountersLoadedRef,
  useReloadZeroMarginCounters,
} from '@/sportline/data/sports-tree/sportsTreeAccessors'
import { defaultPrepareEventsList } from './sportsListRules'

interface ZeroMarginOptions {
  selectedSportFamily: Readonly<Ref<string | null>>
  /**
   * Applied to the displayed list only; the raw list and the emptiness check stay without it.
   */
  prepareEventsList?: (list: readonly SportElement[]) => readonly SportElement[]
}

/** The highest-odds entry: its events while it is selected, and otherwise only the cheaper counters. */
export function useSportlineZeroMarginSportsComposable({
  selectedSportFamily,
  prepareEventsList = defaultPrepareEventsList,
}: ZeroMarginOptions) {
  const api = useSportlineApiService()
  const hasZeroMargin = useHasZeroMarginRef()
  const isCountersLoaded = useIsCountersLoadedRef()
  const reloadCounters = useReloadZeroMarginCounters()
  const broadcast = useBroadcastSelected()
  const parseSettings = useParseSportlineSettingsRef()
  const isEnabled = useIsZeroMarginEnabledRef()

  // Shallow, so a change shows only when the whole response is replaced; altering it in place
  // would not update the list.
  const response = shallowRef<ResolvedEventsResponse | null>(null)
  const isSelected = computed(() => isSportFamilyEquals(CustomFilter.ZeroMargin, selectedSportFamily.value))
  // Vue hands in the previous list, which goes to the factory for the next build. When the feature
  // is off the result is null, even if an answer is still held.
  const rawList = computed<readonly SportElement[] | null>((previous) =>
    isEnabled.value && response.value
      ? new SportlineFactory(response.value, parseSettings.value).build(previous)
      : null,
  )
  // Judged before the date filter, so the tab does not vanish just because no event falls into the
  // chosen period. It is also true before the first answer.
  const isListEmpty = computed(() => !rawList.value?.length)
  // A disabled feature counts as loaded, because the page would otherwise wait for an answer that
  // is never requested.
  const isListLoaded = computed(() => !isEnabled.value || response.value !== null)

  // Only a retry resets this. It does no harm after a later success, since
  // `hasZeroMarginListFailed` also requires that no answer is held.
  const hasLoadFailed = ref(false)
  const unlessOvertaken = createOvertakingGuard()

  // A run with nothing to do answers false and is not recorded, so a newly selected entry loads at once.
  const events = useBackgroundAction({
    name: 'zeroMarginEvents',
    period: useZeroMarginSportlineUpdateTimeout().timeout,
    getEvents: () => response.value?.events,
    async load({ silent }): Promise<false | void> {
      if (!isEnabled.value || !isSelected.value) return false
      // The tag of the held answer goes with the request, and that answer is later passed to
      // `reuseEventsResponse` along with the new one.
      const request = api.loadZeroMarginEvents({ vTag: response.value?.vtag, silent })
      // The failure is noted for the page and then thrown again, so the background action does not
      // take the run for a success.
      const answer = await unlessOvertaken(request).catch((error: unknown) => {
        hasLoadFailed.value = true
        throw error
      })
      // No answer comes out when a newer request has overtaken this one; the held response then
      // stays, and the run is not recorded.
      if (!answer) return false
      response.value = reuseEventsResponse(response.value, answer)
      broadcast.updateDataInStorageByResponse({ response: response.value })
    },
  })

  const counters = useBackgroundAction({
    name: 'zeroMarginCounters',
    period: useCountSportlineUpdateTimeout().timeout,
    async load({ silent }): Promise<false | void> {
      // The reverse of the condition for the events: once the entry is selected, its list makes
      // the counters needless.
      if (!isEnabled.value || isSelected.value) return false
      await reloadCounters({ silent })
    },
  })

  async function syncBackgroundRequests({ force }: { force?: boolean } = {}): Promise<void> {
    // One after the other, but the wait is short: the action whose condition does not hold ends at
    // once.
    for (const action of [counters, events]) await action.syncBackgroundRequests({ silent: true, force })
  }

  async function retryZeroMarginEvents(): Promise<void> {
    // Cleared first, so the page stops showing the failure while the new attempt runs; a further
    // failure sets it again.
    hasLoadFailed.value = false
    await events.syncBackgroundRequests({ force: true })
  }

  function setBackgroundUpdateEnabled(isOn: boolean): void {
    for (const action of [counters, events]) void action.setBackgroundUpdateEnabled(isOn)
  }

  // The listener writes changed responses into the same ref that the loads use, so the list
  // follows broadcasts between two polls.
  function onInit(): void {
    useSportlineEventsChangesListeners({
      getResponse: () => response.value,
      setResponse: (changed) => (response.value = changed),
    }).onInit()
    events.startPolling()
    counters.startPolling()
  }

  // `state` is what the store exposes; the functions beside it are for the store's own use. In
  // `isZeroMarginLoaded` either the list or the counters suffice, because only one of them is
  // loaded at a time.
  return {
    state: {
      isZeroMarginEnabled: computed(() => isEnabled.value),
      rawZeroMarginEventsList: rawList,
      zeroMarginEventsList: computed(() => prepareEventsList(rawList.value ?? [])),
      isZeroMarginEventsTabSelected: isSelected,
      isZeroMarginEventsTabAvailable: computed(() => isEnabled.value && (hasZeroMargin.value || !isListEmpty.value)),
      isZeroMarginEventsListEmpty: isListEmpty,
      isZeroMarginListLoaded: isListLoaded,
      hasZeroMarginListFailed: computed(() => !isListLoaded.value && hasLoadFailed.value),
      retryZeroMarginEvents,
      isZeroMarginLoaded: computed(() => isListLoaded.value || isCountersLoaded.value),
    },
    syncBackgroundRequests,
    setBackgroundUpdateEnabled,
    onInit,
  }
}
