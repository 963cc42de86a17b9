/*
 * Holds the ids of the events that the customer follows by push, and changes them one event at a
 * time. `eventIds` has the last known list, and `pending` lies over it while a change is under
 * way. The list is refreshed only while a customer is logged in and at least one consumer is
 * counted.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowReactive } from 'vue'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { isNumber } from '@/kernel/guards/guards'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { useEventSubscriptionSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { useSyncSportlineWithoutCTag } from '@/sportline/data/polling/useSyncSportline'
import {
  getSubscribedEventsRequest,
  subscribeToEventRequest,
  unsubscribeFromEventRequest,
} from '@/sportline/data/queries/customerEventRequests'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

/** The events whose start, goals and result the customer gets as push notifications. */
export const useSportlineEventsSubscriptionsStore = defineStore('sportline-events-subscriptions', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const eventIds = useCustomerLoad(
    async (silent?: boolean) => {
      const answer = await getSubscribedEventsRequest({ silent })
      // Ids are strings throughout the store and numbers in the requests, hence the conversion
      // back in `toggleSubscription`.
      return readNullableList(answer?.eventIds, isNumber).map(String)
    },
    { initial: [] },
  )
  /** The wanted states of the events whose change is on its way. */
  const pending = shallowReactive(new Map<string, boolean>())
  const consumerCount = ref(0)
  const isWanted = computed(() => isLoggedIn.value && consumerCount.value > 0)

  async function fetchSubscriptions(silent?: boolean): Promise<void> {
    if (isWanted.value) await eventIds.refresh(silent)
  }

  function isSubscribed(eventId: string): boolean {
    // A pending false must win over a list that still has the event, so this needs `??` and not
    // `||`.
    return pending.get(eventId) ?? eventIds.data.value.includes(eventId)
  }

  /** Shows at once, and goes back if the server refuses. A tap during the request is ignored. */
  async function toggleSubscription(eventId: string): Promise<void> {
    if (pending.has(eventId)) return
    const state = !isSubscribed(eventId)
    const request = state ? subscribeToEventRequest : unsubscribeFromEventRequest
    pending.set(eventId, state)
    const send = async () => readAcknowledgement(await request({ eventId: Number(eventId) }))
    // Compares a fresh list with the wanted state. If the refresh yields no list, undefined equals
    // neither true nor false, and the change counts as not done.
    const isDone = async () => (await eventIds.refresh(true))?.includes(eventId) === state
    try {
      if (!(await unlessLoggedOut(sendAndCheck(send, isDone).then(() => true)))) return
      // Read after the request, for a refresh may have replaced the list meanwhile. Removing the
      // id first avoids a duplicate: with "1" and "2" listed, subscribing to "2" leaves both once,
      // and unsubscribing leaves "1".
      const others = eventIds.data.value.filter((id) => id !== eventId)
      eventIds.set(state ? [...others, eventId] : others)
    } finally {
      // On success the list already agrees by now, so the button does not flicker. On failure it
      // falls back to what the list says.
      pending.delete(eventId)
    }
  }

  /** The list is kept fresh until the returned function is called. */
  function follow(): () => void {
    // Raised before the fetch, which does nothing while there is no consumer.
    consumerCount.value += 1
    void fetchSubscriptions(true)
    // To be called once for each `follow`, since every call lowers the shared count.
    return () => void (consumerCount.value -= 1)
  }

  useSyncSportlineWithoutCTag(fetchSubscriptions, useEventSubscriptionSportlineUpdateTimeout().timeout, {
    condition: isWanted,
  })

  return { isSubscribed, toggleSubscription, follow }
})
