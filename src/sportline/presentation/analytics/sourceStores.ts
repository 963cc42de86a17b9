/*
 * Remembers across route changes how the customer got to a page, for labelling bets. Both stores
 * watch the current route and pass their last state to a pure function from sourceRoutes.ts, which
 * returns the next one. The immediate watch also handles the route that is current when a store is
 * first used.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useRouterStore } from '@/routing/useRouterStore'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { type EventDetailsSource, getNextEventDetailsSource, isFromHomePageLeagueNavigation } from './sourceRoutes'

/** From where the customer reached the event page. Bets added on that page are reported with this label. */
export const useSportlineEventDetailsSourceStore = defineStore('sportline-event-details-source', () => {
  const router = useRouterStore()
  const source = shallowRef<EventDetailsSource>({ betAddLabel: BetAddLabel.EVENT_DETAILS })
  // A plain variable, not a ref: setting it triggers nothing, and it waits for the next change of
  // route.
  let pendingLabel: BetAddLabel | undefined

  watch(
    () => router.currentRoute,
    (route) => {
      // Reads the previous route name together with the new route, so the router store must have
      // both up to date when this runs.
      source.value = getNextEventDetailsSource(source.value, route, router.previousRouteName, pendingLabel)
      pendingLabel = undefined
    },
    { immediate: true },
  )

  /** For the next change of route only, wherever that leads. */
  function setPendingSourceLabel(label?: BetAddLabel) {
    pendingLabel = label
  }

  return { betAddLabel: computed(() => source.value.betAddLabel), setPendingSourceLabel }
})

export const useSportlineLeagueFromHomeSourceStore = defineStore('sportline-league-from-home-source', () => {
  const router = useRouterStore()
  const isFromHomePageLeague = ref(false)

  watch(
    () => router.currentRoute,
    (route) => {
      // The old value is an input, because the second step, from list to event page, is true only
      // if the first was.
      isFromHomePageLeague.value = isFromHomePageLeagueNavigation(
        isFromHomePageLeague.value,
        route,
        router.previousRouteName,
      )
    },
    { immediate: true },
  )

  return { isFromHomePageLeague }
})
