import { defineStore } from 'pinia'
import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { useEventSubscriptionSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { useSyncSportlineWithoutCTag } from '@/sportline/data/polling/useSyncSportline'
import {
  getSubscribedEventsRequest,
  subscribeToEventRequest,
  unsubscribeFromEventRequest,
} from '@/sportline/data/queries/customerRequests'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** The events whose start, goals and result the customer gets as push notifications. */
export const useSportlineEventsSubscriptionsStore = defineStore('sportline-events-subscriptions', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const eventIds = shallowRef<readonly string[]>([])
  /** The wanted states of the events whose change is on its way. */
  const pending = shallowReactive(new Map<string, boolean>())
  const consumerCount = ref(0)
  const isWanted = computed(() => isLoggedIn.value && consumerCount.value > 0)
  let changeCount = 0

  async function fetchSubscriptions(silent?: boolean): Promise<void> {
    if (!isWanted.value) return
    const changesBefore = changeCount
    const answer = await unlessLoggedOut(getSubscribedEventsRequest({ silent }))
    // A list that was asked for before a change would undo it.
    if (answer && changeCount === changesBefore) eventIds.value = (answer.eventIds ?? []).map(String)
  }

  function isSubscribed(eventId: string): boolean {
    return pending.get(eventId) ?? eventIds.value.includes(eventId)
  }

  /** Shows at once, and goes back if the server refuses. A tap during the request is ignored. */
  async function toggleSubscription(eventId: string): Promise<void> {
    if (pending.has(eventId)) return
    const state = !isSubscribed(eventId)
    const request = state ? subscribeToEventRequest : unsubscribeFromEventRequest
    pending.set(eventId, state)
    try {
      if ((await unlessLoggedOut(request({ eventId: Number(eventId) }))) === undefined) return
      changeCount += 1
      const others = eventIds.value.filter((id) => id !== eventId)
      eventIds.value = state ? [...others, eventId] : others
    } finally {
      pending.delete(eventId)
    }
  }

  /** The list is kept fresh until the returned function is called. */
  function follow(): () => void {
    consumerCount.value += 1
    void fetchSubscriptions(true)
    return () => void (consumerCount.value -= 1)
  }

  useSyncSportlineWithoutCTag(fetchSubscriptions, useEventSubscriptionSportlineUpdateTimeout().timeout, {
    condition: isWanted,
  })
  onLogout(() => void (eventIds.value = []))

  return { isSubscribed, toggleSubscription, follow }
})
