/*
 * Builds the handlers that decide what the page does when a request for its event succeeds, goes
 * missing or fails. The on-init set comes first: a found event makes it arm the on-page set, and a
 * missing one makes it wait for post-match statistics before it picks the caller's callback. The
 * on-page set changes the held event or starts its statistics, then runs the callback of the same
 * action.
 */
import { noop } from '@/kernel/values/functions'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { BetlineSportEventStatus } from '@/sportline/data/wire/wireEnums'
import {
  type BehaviourHandlers,
  GetEventSubscriptionAction as Action,
  GetEventSubscriptionStatus,
  type RequestStatusBehaviours,
} from './requestBehaviours'

type ArmBehaviour = (eventId: string, callbacks?: BehaviourHandlers) => void

interface StayingOnPageOptions {
  behaviours: RequestStatusBehaviours
  changeHeldEvent: (change: Partial<CoreSportEventResponse>) => void
  startLoadingPostMatchStatistics: () => unknown
}

/** An event that goes missing under the customer's eyes is paused, then finished, then told by its statistics. */
export function createStayingOnPageBehaviourFactory({
  behaviours,
  changeHeldEvent,
  startLoadingPostMatchStatistics,
}: StayingOnPageOptions): ArmBehaviour {
  return (eventId, callbacks = {}) => {
    behaviours.removeBehavioursExcept(eventId)
    behaviours.addOnPageBehaviour(eventId, {
      [Action.ShowError]() {
        // Nobody stands by its prices any more, and only a closed event locks them.
        changeHeldEvent({ status: BetlineSportEventStatus.SUSPENDED, open: false })
        return callbacks[Action.ShowError]?.()
      },
      [Action.Redirect]() {
        changeHeldEvent({ status: BetlineSportEventStatus.CLOSED, markets: [], marketsCount: 0 })
        return callbacks[Action.Redirect]?.()
      },
      [Action.Finish]() {
        // Goes first, so that a fifth miss in a row reaches nobody and does not start the
        // statistics again.
        behaviours.removeBehaviours(eventId)
        startLoadingPostMatchStatistics()
        return callbacks[Action.Finish]?.()
      },
    })
  }
}

interface OnInitOptions {
  behaviours: RequestStatusBehaviours
  createStayingOnPageBehaviour: ArmBehaviour
  whileOnPage: (wait: Promise<unknown>) => Promise<boolean>
  awaitPostMatchStatisticIsLoaded: () => Promise<unknown>
  hasPostMatchStatistics: () => boolean
  markEventMissing: () => void
}

export function createOnInitBehaviourFactory({ behaviours, ...page }: OnInitOptions): ArmBehaviour {
  return (eventId, callbacks = {}) => {
    // Breaks the streak of an earlier visit: after two failures, the next one counts as 1 and not
    // as 3. It is fired before the new handlers are added, so they do not hear it.
    behaviours.fireRequestStatus(eventId, GetEventSubscriptionStatus.None)
    behaviours.removeBehavioursExcept(eventId)
    behaviours.addOnInitBehaviour(eventId, {
      ...callbacks,
      async [Action.Redirect]() {
        // A second miss during the wait below then finds no handler and cannot lead to a second
        // redirect.
        behaviours.removeBehaviours(eventId)
        // Statistics that do not come in time are as good as none.
        if (!(await page.whileOnPage(page.awaitPostMatchStatisticIsLoaded().catch(noop)))) return
        const hasStatistics = page.hasPostMatchStatistics()
        if (hasStatistics) page.markEventMissing()
        await callbacks[hasStatistics ? Action.Finish : Action.Redirect]?.()
      },
      [Action.Finish]() {
        // Must come before the on-page behaviour is armed, because it removes everything that is
        // subscribed for this event.
        behaviours.removeBehaviours(eventId)
        page.createStayingOnPageBehaviour(eventId)
        return callbacks[Action.Finish]?.()
      },
    })
  }
}
