/*
 * Works out the terms of one bet from entries that are already priced. Selections of the same
 * event are first merged into a bet builder price, then the layout is chosen from the wish and the
 * number of entries, and the odds and boost follow from that layout. The desk's limit on system
 * size is read anew for each quote.
 */
import { SlipStatus, SlipTypeId } from '@/api/enums/bets'
import { useDesk } from '@backend/bets/desk'
import type { World } from '@backend/core/world'
import type { LineEvent } from '@backend/line/lineEvent'
import type { Selection } from '@backend/line/selections'
import { priceBuilder } from './betBuilder'
import { boostOf } from './boost'
import type { Boost } from './boostOdds'
import type { PricedEntry } from './entries'
import { accumulatorOf, combineOdds, type Layout, matchSystem, maxBankersOf, SINGLE, systemsOf } from './layouts'

/** The bookmaker's terms for one bet at this moment. */
export interface Quote {
  /**
   * A conflict outranks an entry that has an obstacle.
   */
  status: SlipStatus
  /** Why the entries cannot form one bet, whatever their markets do. */
  conflict?: SlipStatus
  entries: PricedEntry[]
  layout: Layout
  /** All the ways in which the entries may be played. */
  layouts: Layout[]
  oddsWithoutBoost: number
  boost?: Boost
}

export interface Wish {
  slipType?: string | null
  comboDaySettingId?: number | null
}

/**
 * In a builder priced at 3.4 the factors are 3.4 and 1, so the product counts the whole once and
 * ignores the single odds.
 */
export const factorOf = ({ builderOdds, odds }: Pick<PricedEntry, 'builderOdds' | 'odds'>) => builderOdds ?? odds

/** The selections that are still on offer, by event. */
export function offeredByEvent(entries: readonly PricedEntry[]): Map<LineEvent, Selection[]> {
  const groups = new Map<LineEvent, Selection[]>()
  for (const { selection } of entries) {
    // Suspended selections stay in the group; closed ones would spoil the builder for the rest.
    if (!selection || selection.state === 'closed') continue
    groups.set(selection.event, [...(groups.get(selection.event) ?? []), selection])
  }
  return groups
}

function formBuilders(entries: readonly PricedEntry[]): { entries: PricedEntry[]; conflict?: SlipStatus } {
  const builderOdds = new Map<Selection | undefined, number>()
  for (const [event, selections] of offeredByEvent(entries)) {
    if (selections.length < 2) continue
    const price = priceBuilder(event, selections)
    // One event that cannot be combined ends the search, and the entries go back without any
    // builder prices.
    if (typeof price !== 'number') return { entries: [...entries], conflict: price }
    selections.forEach((selection, index) => builderOdds.set(selection, index === 0 ? price : 1))
  }
  return { entries: entries.map((entry) => ({ ...entry, builderOdds: builderOdds.get(entry.selection) })) }
}

/** A wish that the entries do not allow gives an accumulator. */
export function quoteBet(world: World, priced: readonly PricedEntry[], wish: Wish = {}): Quote {
  const { entries: formed, conflict } = formBuilders(priced)
  const count = formed.length
  // The 1 on the later entries of a builder counts here as well, so a slip with a builder offers
  // no systems.
  const allowsSystem = count <= useDesk(world).rules.maxSystemSize && !formed.some(({ builderOdds }) => builderOdds)
  // At least three entries must remain besides the bankers. Of four entries with two marked, the
  // first marked one stays a banker, and the system is 1_2/4.
  const bankers = formed.filter(({ isBanker }) => isBanker).slice(0, maxBankersOf(count))
  const systems = allowsSystem ? systemsOf(count, bankers.length) : []
  const accumulators = count > 1 ? [accumulatorOf(count)] : []
  const layout = matchSystem(wish.slipType, systems) ?? accumulators[0] ?? SINGLE

  // The lookup goes by identity, so it must use the entries of formed and not their copies.
  // Outside a system no entry remains a banker.
  const entries = formed.map((entry) => ({ ...entry, isBanker: !!layout.system && bankers.includes(entry) }))
  const factors = entries.map((entry) => ({ value: factorOf(entry), isBanker: entry.isBanker }))
  return {
    status: conflict ?? (entries.some(({ obstacle }) => obstacle) ? SlipStatus.MARKETS_CHANGED : SlipStatus.OK),
    conflict,
    entries,
    layout,
    layouts: conflict ? [SINGLE] : [SINGLE, ...accumulators, ...systems],
    oddsWithoutBoost: combineOdds(factors, layout),
    boost: layout.typeId === SlipTypeId.EXPRESS ? boostOf(world, entries, wish.comboDaySettingId) : undefined,
  }
}
