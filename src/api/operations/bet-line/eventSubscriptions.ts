import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'

/** The ids of the events whose changes the customer follows. */
export const getSubscribedEvents = defineQuery<EmptyInput, unknown>({
  name: 'getSubscribedEvents',
  path: 'betLine.change.getSubscribedEvents',
  input: 'EmptyQueryRequest!',
  select: 'eventIds',
})

/** Starts following the changes of an event. */
export const doEventSubscribe = defineMutation<unknown, unknown>({
  name: 'doEventSubscribe',
  path: 'betLine.change.eventSubscribe',
  input: 'BetLineChangeSubscribeRequest!',
  select: 'result',
})

/** Stops following the changes of an event. */
export const doEventUnsubscribe = defineMutation<unknown, unknown>({
  name: 'doEventUnsubscribe',
  path: 'betLine.change.eventUnsubscribe',
  input: 'BetLineChangeUnsubscribeRequest!',
  select: 'result',
})
