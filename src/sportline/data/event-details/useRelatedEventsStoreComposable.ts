/*
 * Keeps two polled event lists beside an opened event, one looked up by event and one by league.
 * Both run on the same side list code: a load takes the current id, sends the request, and checks
 * on return that the page has not moved on before it touches the list. An accepted answer is
 * merged into the held response, from which the tree is derived, and is then shared through the
 * broadcast storage. The id of the last request is remembered, so that a league is not requested
 * again for each of its events.
 */
import { computed, type MaybeRefOrGetter, shallowRef, toValue } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useSportlineEventsChangesListeners } from '@/sportline/data/broadcast/useSportlineEventsChangesListeners'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { LoadEventsOptions } from '@/sportline/data/loaders/useSportlinePendingApi'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportElement } from '@/sportline/data/model/elements'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import { flatMapSportElementsList } from '@/sportline/data/model/treeTransforms'
import { useRelatedEventsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { useBackgroundAction } from '@/sportline/data/polling/usePolledAction'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { AnySportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

interface SideListOptions {
  name: string
  /** Of the event or league that the list is for. */
  getId: () => string | null | undefined
  /**
   * Receives the id as it was when the run began, along with the version tag of the response held
   * at that moment.
   */
  request: (id: string, options: LoadEventsOptions) => Promise<AnySportEventsResponse>
  /** The list is dropped by a run that finds no id. */
  isEmptiedWithoutId?: boolean
}

/** A polled list beside the shown event. A failed load empties it. */
function useSideList({ name, getId, request, isEmptiedWithoutId }: SideListOptions) {
  const broadcast = useBroadcastSelected()
  const parseSettings = useParseSportlineSettingsRef()
  const response = shallowRef<ResolvedEventsResponse | null>(null)
  const unlessOvertaken = createOvertakingGuard()
  let requestedId: string | undefined

  /** Neither the answer nor the failure for an event or league that was left may touch the list. */
  function isStillWanted(id: string): boolean {
    // The id is read anew, since the page may have moved on during the request. A stale run
    // forgets its id, so that coming back to that league loads it again. It does so only while the
    // id is its own: if league 5 answers late after league 7 was requested, 7 stays remembered.
    if (id === getId()) return true
    if (id === requestedId) requestedId = undefined
    return false
  }

  // Resolves to true only when an answer was taken over; a run without an id, or one that was
  // overtaken or left, gives false.
  async function load({ silent }: SilentInput): Promise<boolean> {
    const id = getId()
    if (!id) {
      if (isEmptiedWithoutId) response.value = null
      return false
    }
    // Set before the wait, so that `isRequested` already holds while the request is under way.
    requestedId = id
    try {
      // An overtaken run yields no answer here and ends without changing the list.
      const answer = await unlessOvertaken(request(id, { vTag: response.value?.vtag, silent }))
      if (!answer || !isStillWanted(id)) return false
      response.value = reuseEventsResponse(response.value, answer)
    } catch (error) {
      // The list is emptied only for the id still shown, but the error is passed on in either
      // case, so the caller learns of it.
      if (isStillWanted(id)) response.value = null
      throw error
    }
    // Hands over the merged response, not the raw answer, so that the storage gets the same
    // records as this list. Being outside the `try`, an error here does not empty the list.
    broadcast.updateDataInStorageByResponse({ response: response.value })
    return true
  }

  const action = useBackgroundAction({
    name,
    load,
    period: useRelatedEventsSportlineUpdateTimeout().timeout,
    getEvents: () => response.value?.events,
  })
  action.startPolling({ condition: action.isBackgroundUpdateEnabled })

  // Vue passes the getter its last result, which lets the factory keep the branches that did not
  // change.
  const tree = computed<readonly SportElement[]>((previous) =>
    new SportlineFactory(response.value, parseSettings.value).build(previous),
  )

  // The first check matters when there is no id: two undefined values would otherwise count as a
  // match.
  return { ...action, response, tree, isRequested: () => !!requestedId && requestedId === getId() }
}

/**
 * Sources rather than plain values, because each load and each check on its return reads the
 * current state.
 */
interface RelatedEventsOptions {
  pageIdentifier: MaybeRefOrGetter<SportEventsPageIdentifier>
  sportEventDetails: OptionalSource<SportEventDetails>
  sportEventDetailsId: OptionalSource<string>
}

/** The events that the event page offers besides its own: the related ones, and those of the same league. */
export function useRelatedEventsStoreComposable(options: RelatedEventsOptions) {
  const api = useSportlineApiService()

  const related = useSideList({
    name: 'relatedEvents',
    // Until details are known, the id from the page identifier is used, so the related events need
    // not wait for them.
    getId: () => toValue(options.sportEventDetailsId) || toValue(options.pageIdentifier).sportEventId,
    request: (eventId, input) => api.loadRelatedEvents({ ...input, eventId }),
    isEmptiedWithoutId: true,
  })
  const league = useSideList({
    name: 'leagueEvents',
    // Undefined while neither details nor a preview exist; a load then does nothing and the
    // previous list stays.
    getId: () => toValue(options.sportEventDetails)?.league.id,
    request: (leagueId, input) => api.loadLeagueEvents({ ...input, leagueId }),
  })

  // Changes are written back to the related response as a whole, which makes its tree recompute.
  // The league list is not connected here.
  const { onInit } = useSportlineEventsChangesListeners({
    getResponse: () => related.response.value,
    setResponse: (changed) => (related.response.value = changed),
  })

  async function setBackgroundUpdatesEnabled(isEnabled: boolean): Promise<void> {
    await Promise.all([league, related].map((list) => list.setBackgroundUpdateEnabled(isEnabled)))
  }

  /** Moving to another event of the same league loads nothing. */
  async function initLeagueEvents(): Promise<void> {
    // A league whose request is still under way also counts as requested, so a second call returns
    // at once without waiting for it.
    if (!league.isRequested()) await league.initialRequests()
  }

  /** They belong to one event: the next one gets its own as soon as background updates are switched on. */
  function clearRelatedEvents(): void {
    related.response.value = null
    related.lastUpdate.invalidate()
  }

  return {
    clearRelatedEvents,
    relatedSportListElement: computed(() => related.tree.value[0] ?? null),
    leagueEventsList: computed(() =>
      flatMapSportElementsList(league.tree.value).map(({ eventElement }) => eventElement),
    ),
    setBackgroundUpdatesEnabled,
    initLeagueEvents,
    onInit,
  }
}
