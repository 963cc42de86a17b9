/*
 * Joins an event's details, its polling, its stream, its related events and its match statistics
 * into one Pinia store. The loaded details and the page identifier live in a separate data store,
 * which is read here through computed values. A change of the identifier sets things moving: a
 * synchronous watcher clears what belonged to the former event, removes that event's behaviours
 * and switches the background updates. Loading then runs the event's request side by side with the
 * statistics, and the league's events follow the event. The visit is reported once the page's
 * state has loaded.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { useGlobalSportlineEvents } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import { useRelatedEventsStoreComposable } from '@/sportline/data/event-details/useRelatedEventsStoreComposable'
import { useSportlineEventDetailsDataStore } from '@/sportline/data/event-details/useSportlineEventDetailsDataStore'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import {
  useLeagueFieldRef,
  useRegionFieldRef,
  useSportFieldRef,
} from '@/sportline/data/model/accessors/elementAccessors'
import { useCustomerStreamIdsService } from '@/sportline/data/streams/streamAccessors'
import { useSportlineEventDetailsAnalytics } from '@/sportline/event-details/analytics/visitAnalytics'
import { useStreamUrlStoreComposable } from '@/sportline/event-details/streams/access/useStreamUrlStoreComposable'
import { useSportEventWidgetConfig } from '@/sportline/event-details/widgets/useSportEventWidgetConfig'
import type { DetailsLayoutType } from '@/sportline/presentation/markets/list/DetailsLayoutType'
import { createOnInitBehaviourFactory, createStayingOnPageBehaviourFactory } from './behaviourFactories'
import type { EventPageIdentifier } from './EventPageIdentifier'
import { useSportlineEventDetailsRequestStatusBehaviours } from './requestBehaviours'
import { useActiveSlideStoreComposable } from './useActiveSlideStoreComposable'
import { useDetailsBackgroundUpdates } from './useDetailsBackgroundUpdates'
import { useEventPageWaits } from './useEventPageWaits'
import { useScoresStatisticsStoreComposable } from './useScoresStatisticsStoreComposable'
import { useSportlineEventDetailsDataStoreComposable } from './useSportlineEventDetailsDataStoreComposable'

/** The one state of the event page. The route's guard drives it, and every part of the page reads it. */
export const useSportlineEventDetailsStore = defineStore('sportline-event-details', () => {
  const data = useSportlineEventDetailsDataStore()
  const pageIdentifier = computed((): EventPageIdentifier => data.pageIdentifier)
  const sportEventDetails = computed(() => data.sportEventDetails)
  // Undefined as long as there are no details. The stream part takes this id as its source, so
  // without one it requests no address.
  const sportEventId = computed(() => sportEventDetails.value?.id)
  const sportlineType = computed(() => sportEventDetails.value?.type)
  // Not touched by clearDetails, so the chosen layout outlives a move to another event.
  const defaultLayoutType = ref<DetailsLayoutType | null>(null)

  // A plain variable, since nothing renders it. sendVisitPageAnalytics sets it and clearDetails
  // resets it, so a visit lasts until the details are cleared.
  let isVisitReported = false

  const analytics = useSportlineEventDetailsAnalytics()
  const behaviours = useSportlineEventDetailsRequestStatusBehaviours()
  const statistics = useScoresStatisticsStoreComposable({ pageIdentifier })
  // Handed over as a function, so that the flag is read when a wait checks it and not once during
  // setup.
  const waits = useEventPageWaits(() => statistics.isPostMatchStatisticLoaded.value)
  // clearStreamInfo is taken out of the rest so that the spread in the returned object does not
  // expose it; clearDetails calls it instead. resetSwiperSlideId is held back in the same way for
  // the watcher.
  const { clearStreamInfo, ...stream } = useStreamUrlStoreComposable({ sportlineEventId: sportEventId, sportlineType })
  const { resetSwiperSlideId, ...slide } = useActiveSlideStoreComposable()
  const related = useRelatedEventsStoreComposable({
    pageIdentifier,
    sportEventDetails,
    sportEventDetailsId: sportEventId,
  })
  // The details know neither the behaviours nor the statistics. They report through these two
  // callbacks, which is why both parts must be created first.
  const details = useSportlineEventDetailsDataStoreComposable({
    fireRequestStatus: behaviours.fireRequestStatus,
    onDetailsStored: statistics.setCurrentLoadedMatchIdentifier,
  })
  // The poll is built on the same fetchDetails that serves the first load, so initialRequests goes
  // through the poll and does not fetch by a way of its own.
  const poll = useDetailsBackgroundUpdates(details.fetchDetails)
  const customerIdServices = [useCustomerStreamIdsService(), useCustomerFavoritesService()]

  const isReadyToDisplayContent = computed(() => {
    // False is what markEventMissing stores, unlike null, which clearDetails stores for details
    // not yet loaded. A missing event can show only its post-match statistics, so a preview does
    // not count here. With null and a preview from a list, the next line already gives true.
    if (data.rawSportEventDetails === false) return statistics.isPostMatchStatisticLoaded.value
    return data.isLoaded || !!data.sportEventDetailsPreview
  })

  // The factory gets its dependencies as functions and so needs no import of this store. Values
  // that change, such as hasPostMatchStatistics, are read at the moment of the call.
  const createOnInitBehaviour = createOnInitBehaviourFactory({
    behaviours,
    whileOnPage: waits.whileOnPage,
    awaitPostMatchStatisticIsLoaded: waits.awaitPostMatchStatisticIsLoaded,
    hasPostMatchStatistics: () => statistics.hasPostMatchStatistics.value,
    markEventMissing: () => details.setRawDetails(false),
    createStayingOnPageBehaviour: createStayingOnPageBehaviourFactory({
      behaviours,
      changeHeldEvent: details.changeHeldEvent,
      startLoadingPostMatchStatistics: statistics.startLoadingPostMatchStatistics,
    }),
  })

  // Brings the parts that belong to one event back to their state before loading. The watcher
  // calls it when the event's id changes, and the store offers it to callers too. It leaves the
  // identifier and the background updates as they are.
  function clearDetails(): void {
    isVisitReported = false
    details.setRawDetails(null)
    data.setLastLoadedId(null)
    data.setIsShowingLoadingIndicator(false)
    related.clearRelatedEvents()
    statistics.clearMatchStatistics()
    clearStreamInfo()
  }

  function setBackgroundUpdateEnabled(isEnabled: boolean): void {
    // The promises are not awaited, because the synchronous watcher calls this and has to finish
    // within the same assignment of the identifier.
    void poll.setBackgroundUpdateEnabled(isEnabled)
    void related.setBackgroundUpdatesEnabled(isEnabled)
    statistics.setStatisticsBackgroundUpdateEnabled(isEnabled)
    // Switching on and off uses the same DETAILS key for both services, so that leaving the page
    // takes back exactly what entering it asked for.
    for (const service of customerIdServices) {
      void service.setIsBackgroundIdsUpdateAvailable(CustomerBasedIdsBackgroundUpdateKey.DETAILS, isEnabled)
    }
  }

  // The league's request waits for the event's answer. If whileOnPage gives a falsy result, the
  // chain ends here and no league is requested.
  async function loadEventAndItsLeague(): Promise<void> {
    // After a direct link only the event's answer names the league.
    if (await waits.whileOnPage(poll.initialRequests())) await related.initLeagueEvents()
  }

  async function initialRequests(): Promise<void> {
    // A retry shows as loading; the poll goes on behind the notice of the failure.
    details.hasFailed.value = false
    // The statistics need not wait for the event. If either part rejects, the returned promise
    // rejects at once, while the other part still runs to its end.
    await Promise.all([loadEventAndItsLeague(), statistics.initialStatisticsRequests()])
  }

  // Waits for the loaded state, then reports either the event or, without details, the statistics
  // page. It ends silently if the wait gives a falsy result.
  async function sendVisitPageAnalytics(): Promise<void> {
    // A first load is reported as finished just before its answer is stored.
    if (!(await waits.whileOnPage(waits.awaitStateIsLoaded()))) return
    // A corrected address goes through the first load again, within the same visit.
    if (isVisitReported) return
    // Set with no await between the check and this line, so two calls that wait at the same time
    // still report the visit once.
    isVisitReported = true
    if (data.rawSportEventDetails) analytics.sendVisitPageAnalytics(sportEventDetails.value)
    else analytics.sendVisitStatisticsPageAnalytics(statistics.postMatchStatistics.value)
  }

  // Synchronous: the guard arms the first load right after it has set the identifier, and this must not disarm it.
  watch(
    pageIdentifier,
    ({ sportEventId: id }, { sportEventId: previousId }) => {
      // An identifier with the same id but other fields keeps the loaded data. Going from event 5
      // to 5 clears nothing, while going from 5 to 6, or from 5 to none, clears everything.
      if (id !== previousId) clearDetails()
      // Runs for an unchanged id as well, so the behaviours of the earlier identifier do not pile
      // up. On the first arrival there is no previous id and nothing to remove.
      if (previousId) behaviours.removeBehaviours(previousId)
      resetSwiperSlideId()
      // Comes after the clearing. With an id it switches the updates on; without one, when the
      // page has been left, it switches them off.
      setBackgroundUpdateEnabled(!!id)
    },
    { flush: 'sync' },
  )

  // The setup function runs once for each Pinia instance, so these hooks are called once and not
  // again for every event.
  useGlobalSportlineEvents().onInit()
  details.onInit()
  related.onInit()

  return {
    pageIdentifier,
    /** Without an identifier, the page has been left. */
    setPageIdentifier: (identifier?: EventPageIdentifier) => data.setPageIdentifier(identifier),
    isLoaded: computed(() => data.isLoaded),
    isShowingLoadingIndicator: computed(() => data.isShowingLoadingIndicator),
    isReadyToDisplayContent,
    /** There are no markets to show. The headline may stand all the same, from what a list has brought. */
    hasFailed: computed(() => details.hasFailed.value && !data.isLoaded),
    sportEventDetailsPreview: computed(() => data.sportEventDetailsPreview),
    sportEventDetails,
    sportElement: details.sportElement,
    sport: useSportFieldRef(sportEventDetails),
    region: useRegionFieldRef(sportEventDetails),
    league: useLeagueFieldRef(sportEventDetails),
    relatedSportListElement: related.relatedSportListElement,
    leagueEventsList: related.leagueEventsList,
    ...useSportEventWidgetConfig({ sportEventDetails }),
    ...stream,
    ...slide,
    ...waits,
    defaultLayoutType,
    // The void makes the arrow return undefined and not the assigned layout.
    setDefaultLayoutType: (type: DetailsLayoutType | null) => void (defaultLayoutType.value = type),
    clearDetails,
    setBackgroundUpdateEnabled,
    createOnInitBehaviour,
    initialRequests,
    sendVisitPageAnalytics,
  }
})
