/**
 * Counts how often in a row an event's requests have had the same outcome, and lets the subscribed
 * behaviours turn outcome and count into an action. A status enters through `fireRequestStatus`;
 * the counter updates the event's streak and hands both to the behaviours with that id, and each
 * picks an action from its own table and runs the handler for it. Streaks and subscribers live in
 * the counter's closure, so two counters share nothing. Unsubscribing is sent as a status as well,
 * which is how a behaviour learns that it ends.
 */
export enum GetEventSubscriptionStatus {
  None = 'none',
  OK = 'ok',
  Missing = 'missing',
  Error = 'error',
  Unsubscribe = 'unsubscribe',
}

export enum GetEventSubscriptionAction {
  Finish = 'finish',
  Redirect = 'redirect',
  ShowError = 'show-error',
  AwaitNext = 'await-next',
  Unsubscribe = 'unsubscribe',
}

/**
 * An action may go without a handler, and then it does nothing.
 */
export type BehaviourHandlers = Partial<Record<GetEventSubscriptionAction, () => unknown>>

/** Turns the outcomes of one event's requests into what the page does next. */
export interface RequestBehaviour {
  id: string
  /** `count` is how many times in a row the status has been reported. */
  onStatus(status: GetEventSubscriptionStatus, count: number): Promise<GetEventSubscriptionAction>
}

type ActionTable = (status: GetEventSubscriptionStatus, count: number) => GetEventSubscriptionAction

/**
 * The third failure in a row gives ShowError, and so does each one after it until another status
 * breaks the streak.
 */
const FAILURES_UNTIL_ERROR = 3
/**
 * Misses 1 and 2 give ShowError, miss 3 gives Redirect, and the fourth and later ones give Finish.
 */
const MISSES_UNTIL_CLOSED = 3

function createBehaviour(id: string, handlers: BehaviourHandlers, findAction: ActionTable): RequestBehaviour {
  return {
    id,
    async onStatus(status, count) {
      const isOver = status === GetEventSubscriptionStatus.Unsubscribe
      // Decided before the table is asked, so the tables need no case for Unsubscribe.
      const action = isOver ? GetEventSubscriptionAction.Unsubscribe : findAction(status, count)
      await handlers[action]?.()
      return action
    },
  }
}

export function createGetEventRequestOnInitBehaviour(eventId: string, handlers: BehaviourHandlers) {
  return createBehaviour(eventId, handlers, (status, count) => {
    if (status === GetEventSubscriptionStatus.OK) return GetEventSubscriptionAction.Finish
    if (status === GetEventSubscriptionStatus.Missing) return GetEventSubscriptionAction.Redirect
    const hasGivenUp = status === GetEventSubscriptionStatus.Error && count >= FAILURES_UNTIL_ERROR
    return hasGivenUp ? GetEventSubscriptionAction.ShowError : GetEventSubscriptionAction.AwaitNext
  })
}

/** An event may drop out of the line for a moment, so it is given up step by step. */
export function createGetEventRequestOnPageBehaviour(eventId: string, handlers: BehaviourHandlers) {
  return createBehaviour(eventId, handlers, (status, count) => {
    if (status !== GetEventSubscriptionStatus.Missing) return GetEventSubscriptionAction.AwaitNext
    if (count < MISSES_UNTIL_CLOSED) return GetEventSubscriptionAction.ShowError
    return count === MISSES_UNTIL_CLOSED ? GetEventSubscriptionAction.Redirect : GetEventSubscriptionAction.Finish
  })
}

export function createGetEventFailedRequestsCounter() {
  // An entry outlives its behaviours, but unsubscribing leaves Unsubscribe as its status, so the
  // event's next behaviour counts from 1 again.
  const streaks = new Map<string, { status: GetEventSubscriptionStatus; count: number }>()
  let subscribers: readonly RequestBehaviour[] = []

  function countStatus(eventId: string, status: GetEventSubscriptionStatus): number {
    const streak = streaks.get(eventId)
    // Missing, Missing, OK, Missing gives the counts 1, 2, 1, 1.
    const count = streak?.status === status ? streak.count + 1 : 1
    streaks.set(eventId, { status, count })
    return count
  }

  /** A behaviour that one of the handlers subscribes does not hear this status. */
  function fireStatus(eventId: string, status: GetEventSubscriptionStatus): void {
    const count = countStatus(eventId, status)
    for (const behaviour of subscribers.filter(({ id }) => id === eventId)) void behaviour.onStatus(status, count)
  }

  function unsubscribe(eventId: string): void {
    fireStatus(eventId, GetEventSubscriptionStatus.Unsubscribe)
    // Removal follows the firing, since a behaviour that is already removed would not hear that it
    // ends.
    subscribers = subscribers.filter(({ id }) => id !== eventId)
  }

  // The streak of the event that stays is left as it is.
  function unsubscribeAllExcept(eventId: string): void {
    const status = GetEventSubscriptionStatus.Unsubscribe
    for (const behaviour of subscribers.filter(({ id }) => id !== eventId)) {
      void behaviour.onStatus(status, countStatus(behaviour.id, status))
    }
    subscribers = subscribers.filter(({ id }) => id === eventId)
  }

  return {
    getSubscribersIds: () => subscribers.map(({ id }) => id),
    subscribe: (behaviour: RequestBehaviour) => void (subscribers = [...subscribers, behaviour]),
    fireStatus,
    unsubscribe,
    unsubscribeAllExcept,
  }
}

export type RequestStatusBehaviours = ReturnType<typeof useSportlineEventDetailsRequestStatusBehaviours>

export function useSportlineEventDetailsRequestStatusBehaviours() {
  const counter = createGetEventFailedRequestsCounter()
  return {
    addOnInitBehaviour: (eventId: string, handlers: BehaviourHandlers) =>
      counter.subscribe(createGetEventRequestOnInitBehaviour(eventId, handlers)),
    addOnPageBehaviour: (eventId: string, handlers: BehaviourHandlers) =>
      counter.subscribe(createGetEventRequestOnPageBehaviour(eventId, handlers)),
    removeBehaviours: counter.unsubscribe,
    removeBehavioursExcept: counter.unsubscribeAllExcept,
    fireRequestStatus: counter.fireStatus,
  }
}
