import { minBy, pickBy } from 'lodash-es'
import { MarketStatus } from '@/api/enums/bets'
import { BetLine, MarketTypeTag, RunnerTag } from '@/api/enums/sportline'
import type { SlipEntry, SlipEntryInput, Specifiers } from '@/api/types/bets/slip'
import { BetlineType } from '@/sportline/data/wire/betline'
import { useDesk } from '@backend/bets/desk'
import type { World } from '@backend/core/world'
import { betlineOf } from '@backend/line/answers/eventRecords'
import { selectionOf, type SelectionIds } from '@backend/line/fixtures'
import { isEnded, type LineEvent } from '@backend/line/lineEvent'
import { runnerIndexOf } from '@backend/line/markets/marketIds'
import { keyOf } from '@backend/line/markets/markets'
import { formatOdds } from '@backend/line/markets/odds'
import { offersOf } from '@backend/line/markets/offers'
import { describeSelection, findSelection, isInLine, type Selection } from '@backend/line/selections'

/** An entry that the client sent, and what the line makes of it now. */
export interface PricedEntry {
  sent: SlipEntryInput
  /** None for a selection that the line has never had. */
  selection?: Selection
  /** Why no bet can be taken on it. */
  obstacle?: MarketStatus
  /** The selection is the same side of another total or handicap line. */
  isReplaced: boolean
  odds: number
  isBanker: boolean
  /** The first entry of a bet builder carries the price of the whole, and the others carry 1. */
  builderOdds?: number
}

const BET_LINES: Partial<Record<BetlineType, BetLine>> = {
  [BetlineType.Live]: BetLine.LIVE,
  [BetlineType.Outright]: BetLine.OUTRIGHT,
  [BetlineType.Virtual]: BetLine.VSPORTS,
}

export const betLineOf = (event: LineEvent): BetLine => BET_LINES[betlineOf(event)] ?? BetLine.PREMATCH

export function obstacleOf(world: World, { event, market, runner, state }: Selection): MarketStatus | undefined {
  const desk = useDesk(world)
  if (!isEnded(event) && !isInLine(world, event)) return MarketStatus.MISSING
  if (state === 'closed' || desk.closedMarkets.has(market.id) || desk.movedLines.has(market.id))
    return MarketStatus.CLOSED
  if (state === 'suspended') return MarketStatus.SUSPENDED
  return desk.limitedRunners.has(runner.id) ? MarketStatus.LIMIT : undefined
}

/** The same side of the line that the desk has named, or else of the nearest line that is still offered. */
function findReplacement(world: World, { event, market, runner, state }: Selection): Selection | undefined {
  const key = keyOf(event, market.id)
  if (!key || market.typeTag === MarketTypeTag.REGULAR) return undefined
  const offered = state === 'closed' ? offersOf(event) : []
  const alike = offered.filter(({ kind, period }) => kind === key.kind && period === key.period)
  const line = useDesk(world).movedLines.get(market.id) ?? minBy(alike, (each) => Math.abs(each.line - key.line))?.line
  if (line === undefined) return undefined
  const found = findSelection(world, selectionOf(event, runnerIndexOf(runner.id), key.kind, { ...key, line }))
  return found && !obstacleOf(world, found) ? found : undefined
}

/** Keeps the order. No runner comes to stand in the slip twice by a replacement. */
export function priceEntries(world: World, entries: readonly SlipEntryInput[], canReplace: boolean): PricedEntry[] {
  const runners = new Set(entries.map(({ runner }) => runner))
  return entries.map((sent) => {
    const original = findSelection(world, sent)
    const replacement = canReplace && original ? findReplacement(world, original) : undefined
    const isReplaced = !!replacement && !runners.has(replacement.runner.id)
    if (isReplaced) runners.add(replacement.runner.id)
    const selection = isReplaced ? replacement : original
    const obstacle = selection ? obstacleOf(world, selection) : MarketStatus.MISSING
    const odds = selection && !obstacle ? selection.runner.price : sent.odds
    return { sent, selection, obstacle, isReplaced, odds, isBanker: !!sent.banker }
  })
}

/** The entry that a client sends for a selection which it has just taken from the line. */
export function entryOf(world: World, ids: SelectionIds): SlipEntryInput {
  return { ...ids, odds: findSelection(world, ids)?.runner.price ?? 1 }
}

function priceMoveOf({ sent, odds }: PricedEntry): MarketStatus | null {
  if (odds === sent.odds) return null
  return odds > sent.odds ? MarketStatus.PRICE_UP : MarketStatus.PRICE_DOWN
}

function specifiersOf({ market }: Selection): Specifiers | null {
  if (!market.specifiers) return null
  return Object.fromEntries(Object.entries(pickBy(market.specifiers)).map(([id, value]) => [id, String(value)]))
}

export function describeEntry(world: World, entry: PricedEntry, isAmerican: boolean): SlipEntry {
  const { sent, selection, odds, builderOdds } = entry
  const verdict = {
    odds,
    oddsStr: formatOdds(odds, isAmerican),
    banker: entry.isBanker,
    marketStatus: entry.obstacle ?? priceMoveOf(entry),
    betBuilderOdds: builderOdds ?? null,
    betBuilderOddsStr: builderOdds && builderOdds > 1 ? formatOdds(builderOdds, isAmerican) : null,
  }
  if (!selection) return { ...sent, ...verdict }

  const described = describeSelection(world, selection)
  const currentSpecifiers = specifiersOf(selection)
  return {
    ...described,
    ...verdict,
    ts: sent.ts,
    betline: betLineOf(selection.event),
    competitors: described.competitors.length > 0 ? described.competitors : null,
    runnerTags: Object.values(RunnerTag).filter((tag) => described.runnerTags?.some((own: string) => own === tag)),
    marketTypeIdentifier: selection.market.marketTypeId,
    marketTypeTag: Object.values(MarketTypeTag).find((tag: string) => tag === described.marketTypeTag),
    currentSpecifiers,
    originalSpecifiers: sent.originalSpecifiers ?? sent.currentSpecifiers ?? currentSpecifiers,
  }
}
