import { MarketStatus } from '@/api/enums/bets'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import type { SportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import type { CoreMarketRunnerResponse } from '@/sportline/data/wire/marketResponses'
import type { RunnerPriceChange, RunnerStatusChange, SlipEntryKey } from './runnerChanges'

export interface RunnerPatch extends SlipEntryKey {
  fields: Partial<CoreMarketRunnerResponse>
}

// The slip's other statuses are about the bet, not about the runner.
const unavailableStatuses: readonly unknown[] = [MarketStatus.CLOSED, MarketStatus.MISSING, MarketStatus.SUSPENDED]

export function toStatusPatch({ marketStatus, ...key }: RunnerStatusChange): RunnerPatch {
  return { ...key, fields: { open: !unavailableStatuses.includes(marketStatus) } }
}

export function toPricePatch({ odds, oddsStr, ...key }: RunnerPriceChange): RunnerPatch {
  return { ...key, fields: { price: odds, priceStr: oddsStr } }
}

/** A copy of the list with one item changed, or nothing when it is not there or the change gives nothing new. */
function changeItem<Item extends { id: number }>(
  list: readonly Item[],
  id: number,
  change: (item: Item) => Item | undefined,
): Item[] | undefined {
  const item = list.find((candidate) => candidate.id === id)
  const changed = item && change(item)
  return changed && changed !== item ? list.map((other) => (other === item ? changed : other)) : undefined
}

/** Copies only the path to the runner. The event stays itself when it lacks the runner or already says the same. */
export function patchEventRunner<Event extends CoreSportEventResponse>(event: Event, patch: RunnerPatch): Event {
  if (event.id !== patch.event) return event
  const markets = changeItem(event.markets ?? [], patch.market, (market) => {
    const runners = changeItem(market.runners, patch.runner, (runner) =>
      reuseUnchanged(runner, { ...runner, ...patch.fields }),
    )
    return runners && { ...market, runners }
  })
  return markets ? { ...event, markets } : event
}

/** The answer itself when no patch changes anything. */
export function applyRunnerChanges<Event extends CoreSportEventResponse>(
  response: SportEventsResponse<Event>,
  patches: readonly RunnerPatch[],
): SportEventsResponse<Event> {
  let { events } = response
  for (const patch of patches) {
    events = changeItem(events, patch.event, (event) => patchEventRunner(event, patch)) ?? events
  }
  return events === response.events ? response : Object.freeze({ ...response, events })
}
