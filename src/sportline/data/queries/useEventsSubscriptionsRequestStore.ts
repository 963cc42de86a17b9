import { defineStore } from 'pinia'
import { ref } from 'vue'

/** After what the customer is offered to follow an event. */
export enum SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE {
  SLIP = 0,
  TRANSACTION_HISTORY = 1,
}

/** Lets other screens ask the event subscription button to show its hint. */
export const useEventsSubscriptionsRequestStore = defineStore('sportline-events-subscriptions-request', () => {
  const showSubscriptionRequest = ref<SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE | null>(null)

  function setShowSubscriptionRequest(type?: SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE | null): void {
    showSubscriptionRequest.value = type ?? null
  }

  return { showSubscriptionRequest, setShowSubscriptionRequest }
})
