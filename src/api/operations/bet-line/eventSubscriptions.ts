import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type { EventIdInput, GetSubscribedEventsResult } from '@/api/types/bet-line/favorites'

/** The ids of the events whose changes the customer follows. */
export const getSubscribedEvents = defineQuery<EmptyInput, GetSubscribedEventsResult>({
  name: 'getSubscribedEvents',
  path: 'betLine.change.getSubscribedEvents',
  input: 'EmptyQueryRequest!',
  select: 'eventIds',
})

/** Starts following the changes of an event. */
export const doEventSubscribe = defineMutation<EventIdInput, Acknowledgement>({
  name: 'doEventSubscribe',
  path: 'betLine.change.eventSubscribe',
  input: 'BetLineChangeSubscribeRequest!',
  select: 'result',
  sendOnce: false,
})

/** Stops following the changes of an event. */
export const doEventUnsubscribe = defineMutation<EventIdInput, Acknowledgement>({
  name: 'doEventUnsubscribe',
  path: 'betLine.change.eventUnsubscribe',
  input: 'BetLineChangeUnsubscribeRequest!',
  select: 'result',
  sendOnce: false,
})
