import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { safeParseInt } from '@/kernel/values/numbers'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { getSportlineEventTreeFragmentFromCache } from '@/sportline/data/cache/cacheReaders'
import { DetailsAdapter } from '@/sportline/data/factories/DetailsAdapter'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import { useExpectedIdLoading, useSportlinePageIdentifier } from '@/sportline/data/navigation/pageState'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'

/** False stands for an event that is gone, whose page shows its post-match statistics instead. */
export type RawSportEventDetails = CoreSportEventResponse | false | null

/** Which event the event page is for, and what there is to show of it. The page's own store does the loading. */
export const useSportlineEventDetailsDataStore = defineStore('sportline-event-details-data', () => {
  const parseSettings = useParseSportlineSettingsRef()
  const { pageIdentifier, setPageIdentifier } = useSportlinePageIdentifier()
  const eventId = computed(() => pageIdentifier.value.sportEventId || null)
  const { isExpectedIdLoaded, setLastLoadedId } = useExpectedIdLoading<number>({
    expectedId: () => safeParseInt(eventId.value),
  })

  const raw = shallowRef<RawSportEventDetails>(null)
  const isShowingLoadingIndicator = ref(false)

  const sportEventDetailsLoadedId = computed(() => (raw.value ? String(raw.value.id) : null))
  const isOwnRecordHeld = computed(() => eventId.value !== null && eventId.value === sportEventDetailsLoadedId.value)

  /** What some list has already brought of the event. */
  const sportEventDetailsPreview = computed(() => {
    const fragment = getSportlineEventTreeFragmentFromCache(eventId)
    if (!fragment) return null
    const { sportlineEvent: sportEvent, ...parents } = fragment
    return { ...parents, sportEvent }
  })

  const sportEventDetails = computed((): SportEventDetails | null => {
    if (raw.value && isOwnRecordHeld.value) return new DetailsAdapter(raw.value, parseSettings.value).sportEventDetails
    if (!sportEventDetailsPreview.value) return null
    const { sportEvent, ...parents } = sportEventDetailsPreview.value
    return { ...sportEvent, ...parents }
  })

  /** Keeps the markets and runners that did not change: hand the cache `rawSportEventDetails`, not the answer. */
  function setRawSportEventDetails(details?: RawSportEventDetails): void {
    raw.value = details ? reuseUnchanged(raw.value || null, details) : (details ?? null)
  }

  return {
    pageIdentifier,
    setPageIdentifier,
    rawSportEventDetails: raw,
    setRawSportEventDetails,
    isShowingLoadingIndicator,
    setIsShowingLoadingIndicator: (isShowing: boolean) => void (isShowingLoadingIndicator.value = isShowing),
    /** A request for the page's event has ended, well or badly. */
    isReady: isExpectedIdLoaded,
    isLoaded: computed(() => raw.value === false || isOwnRecordHeld.value),
    sportEventDetailsLoadedId,
    sportEventDetailsPreview,
    sportEventDetails,
    setLastLoadedId,
  }
})
