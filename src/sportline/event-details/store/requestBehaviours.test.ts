// @vitest-environment node
import { expect, test } from 'vitest'
import {
  type BehaviourHandlers,
  GetEventSubscriptionAction,
  GetEventSubscriptionStatus,
  useSportlineEventDetailsRequestStatusBehaviours,
} from './requestBehaviours'

/**
 * `Error` is renamed so that it does not shadow the global one.
 */
const { OK, Missing, Error: Failed, None } = GetEventSubscriptionStatus
const { Finish, Redirect, ShowError, AwaitNext, Unsubscribe } = GetEventSubscriptionAction

/**
 * Every action gets a handler, so an action that a test does not expect shows up in the log too.
 */
function recordInto(log: string[], prefix = ''): BehaviourHandlers {
  return Object.fromEntries(
    Object.values(GetEventSubscriptionAction).map((action) => [action, () => log.push(prefix + action)]),
  )
}

// The streaks explain the rows. In the third, None makes the last failure count as 1 instead of 3,
// so no error is shown. In the fifth, OK does the same for the last miss.
test.each([
  ['addOnInitBehaviour', [OK, Missing], [Finish, Redirect]],
  ['addOnInitBehaviour', [Failed, Failed, Failed], [AwaitNext, AwaitNext, ShowError]],
  ['addOnInitBehaviour', [Failed, Failed, None, Failed], [AwaitNext, AwaitNext, AwaitNext, AwaitNext]],
  ['addOnPageBehaviour', [Missing, Missing, Missing, Missing], [ShowError, ShowError, Redirect, Finish]],
  ['addOnPageBehaviour', [Missing, Missing, OK, Missing], [ShowError, ShowError, AwaitNext, ShowError]],
  ['addOnPageBehaviour', [Failed, Failed, Failed], [AwaitNext, AwaitNext, AwaitNext]],
] as const)('%s turns %j into %j', (add, statuses, actions) => {
  const behaviours = useSportlineEventDetailsRequestStatusBehaviours()
  const log: string[] = []
  behaviours[add]('1', recordInto(log))
  for (const status of statuses) behaviours.fireRequestStatus('1', status)
  // Nothing has to be awaited first, as `onStatus` calls its handler before it yields.
  expect(log).toEqual(actions)
})

test("another event's behaviours are told that they end, and hear nothing after", () => {
  const behaviours = useSportlineEventDetailsRequestStatusBehaviours()
  const log: string[] = []
  behaviours.addOnPageBehaviour('1', recordInto(log, '1:'))
  behaviours.addOnInitBehaviour('2', recordInto(log, '2:'))

  // Event 1 logs its end here, and the Missing that follows finds no subscriber.
  behaviours.removeBehavioursExcept('2')
  behaviours.fireRequestStatus('1', Missing)
  behaviours.fireRequestStatus('2', OK)

  expect(log).toEqual([`1:${Unsubscribe}`, `2:${Finish}`])
})
