/*
 * Builds markets and their runners from wire records and hands out the same object again as long
 * as nothing it depends on has changed. Status flows downwards: a suspended event suspends its
 * markets, and either of the two suspends a runner. A market gives its own id and status to its
 * runners through their context. The caches go by the identity of the wire record, so new prices
 * or names must arrive in a new record; a change made inside an old one would not show while the
 * context stays equal.
 */
import { MarketStatus } from '@/api/enums/bets'
import type { BuildSportOptions } from '@/sportline/data/model/BuildSportOptions'
import { type Market, type MarketType, MarketTypeSign, type Runner, SelectionTag } from '@/sportline/data/model/market'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'
import type { CoreMarketResponse, CoreMarketRunnerResponse } from '@/sportline/data/wire/marketResponses'
import { isBetlineMarketTypeTag, isBetlineSelectionTag } from '@/sportline/data/wire/wireEnums'
import { readText } from './readText'

export interface MarketContext {
  eventId: string
  eventStatus: SportlineStatus
}

export interface RunnerContext extends MarketContext {
  marketId: string
  marketStatus: SportlineStatus
}

type MarketOptions = Pick<BuildSportOptions, 'canUseZeroMargin'>

/**
 * The full set of selections that a market must have to get each sign. No two sets are equal, so
 * the order of the entries does not affect the result.
 */
const signMapping: readonly { sign: MarketTypeSign; tags: readonly SelectionTag[] }[] = [
  { sign: MarketTypeSign.HomeDrawAway, tags: [SelectionTag.HOME, SelectionTag.DRAW, SelectionTag.AWAY] },
  { sign: MarketTypeSign.HomeAway, tags: [SelectionTag.HOME, SelectionTag.AWAY] },
  { sign: MarketTypeSign.YesNo, tags: [SelectionTag.YES, SelectionTag.NO] },
  { sign: MarketTypeSign.UnderOver, tags: [SelectionTag.UNDER, SelectionTag.OVER] },
  { sign: MarketTypeSign.OddEven, tags: [SelectionTag.ODD, SelectionTag.EVEN] },
]

// The last record built from each wire record. It shows all that it took from its context, so it is its own cache key.
const builtRunners = new WeakMap<CoreMarketRunnerResponse, Runner>()
/**
 * The keys are held weakly, so an entry lives no longer than its wire record and nothing has to
 * clear the maps.
 */
const builtMarkets = new WeakMap<CoreMarketResponse, Market>()

/**
 * Gives Open or Suspended, never Closed.
 */
export function extractMarketStatus(eventStatus: SportlineStatus, market: CoreMarketResponse): SportlineStatus {
  return eventStatus !== SportlineStatus.Suspended && market.open ? SportlineStatus.Open : SportlineStatus.Suspended
}

export function extractRunnerStatus(
  runner: CoreMarketRunnerResponse,
  { eventStatus, marketStatus }: RunnerContext,
): SportlineStatus {
  // An open runner still counts as suspended when either level above it is, so it cannot look
  // available inside a suspended market.
  const isHeldBack = eventStatus === SportlineStatus.Suspended || marketStatus === SportlineStatus.Suspended
  return !isHeldBack && runner.open ? SportlineStatus.Open : SportlineStatus.Suspended
}

/** In the slip's terms, where an open market has no status. */
export function convertSportEventStatusToMarketStatus(status: SportlineStatus): MarketStatus | null {
  if (status === SportlineStatus.Closed) return MarketStatus.CLOSED
  return status === SportlineStatus.Suspended ? MarketStatus.SUSPENDED : null
}

/** The same wire record in an equal context gives the same runner. */
export function createRunner(response: CoreMarketRunnerResponse, context: RunnerContext): Runner {
  const { eventId, marketId } = context
  const status = extractRunnerStatus(response, context)
  const built = builtRunners.get(response)
  // Status and the two ids are all that a runner takes from its context. A field added from the
  // context later must be compared here too, or a stale runner would be returned.
  if (built?.status === status && built.marketId === marketId && built.eventId === eventId) return built

  // An empty or non-string priceStr gives way to the number with two decimals, so a price of 1.5
  // reads "1.50"; `??` would let the empty text through. Tags that the guard does not know are
  // dropped, and the runner is kept.
  const runner: Runner = {
    eventId,
    marketId,
    id: String(response.id),
    name: response.name,
    shortName: response.shortName,
    value: readText(response.priceStr) || response.price.toFixed(2),
    price: response.price,
    status,
    column: response.c,
    row: response.r,
    handicap: response.handicap,
    tags: response.tags?.filter(isBetlineSelectionTag) ?? [],
  }
  builtRunners.set(response, runner)
  return runner
}

export function createMarketType({ marketTypeId, name, cols, selectionTypes = [] }: CoreMarketResponse): MarketType {
  // Equal length and every tag present make this an exact match in any order: AWAY, HOME gives
  // HomeAway, while HOME, DRAW fits no entry and ends as Default. So does a market without
  // selection types.
  const match = signMapping.find(
    ({ tags }) => tags.length === selectionTypes.length && tags.every((tag) => selectionTypes.includes(tag)),
  )
  return { id: String(marketTypeId), name, columns: cols, sign: match?.sign ?? MarketTypeSign.Default }
}

/** The same wire record in an equal context gives the same market. */
export function createMarket(
  response: CoreMarketResponse,
  { eventId, eventStatus }: MarketContext,
  options: MarketOptions,
): Market {
  const status = extractMarketStatus(eventStatus, response)
  // The option can switch the mark off even when the server sent it. As it comes from outside the
  // wire record, it has to take part in the cache check below.
  const hasZeroMargin = options.canUseZeroMargin && !!response.hasZeroMargin
  const built = builtMarkets.get(response)
  // The event's status needs no comparison of its own. It matters only when suspended, and then
  // the market's status is suspended as well.
  if (built?.status === status && built.hasZeroMargin === hasZeroMargin && built.eventId === eventId) return built

  const id = String(response.id)
  const type = createMarketType(response)
  // Runners keep a cache of their own, so a market rebuilt only because its zero margin changed
  // still holds the same runner objects.
  const runnerContext = { eventId, eventStatus, marketId: id, marketStatus: status }
  const market: Market = {
    eventId,
    id,
    name: response.name,
    type,
    marketTypeId: type.id,
    isPrimary: response.primary,
    isMain: response.isMainMarket ?? false,
    marketSubtypeName: readText(response.groupName),
    marketSubtypeItemName: readText(response.groupItemName),
    typeTag: isBetlineMarketTypeTag(response.typeTag) ? response.typeTag : undefined,
    status,
    runners: response.runners.map((runner) => createRunner(runner, runnerContext)),
    columns: response.cols,
    handicap: response.handicap,
    hasZeroMargin,
    earlyPayout: response.earlyPayout,
    specifiers:
      response.specifiers && Object.entries(response.specifiers).map(([name, value]) => ({ id: name, value })),
  }
  builtMarkets.set(response, market)
  return market
}

export function createMarkets(
  responses: readonly CoreMarketResponse[] | undefined,
  context: MarketContext,
  options: MarketOptions,
): Market[] {
  // A missing list gives an empty one; otherwise the markets keep the order of the responses.
  return responses?.map((response) => createMarket(response, context, options)) ?? []
}
