/*
 * Prices the slip that a client is filling and describes the result: status, limits, odds, boost,
 * bonuses and ways to play. A request carries one item for a combined bet or several for singles.
 * getBatchSlipInfo sends the items through priceItems, quotes all the entries as one slip, and
 * lets describeQuote turn quotes into records. On request it also stores the entries as the
 * customer's forgotten slip, which savedSlips.ts later reads.
 */
import { MarketStatus, SlipStatus } from '@/api/enums/bets'
import type { BatchedSlipInfo, BatchSlipInfoRequest, SlipInfo } from '@/api/types/bets/slip'
import { currentCustomer, type Customer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { formatOdds } from '@backend/line/markets/odds'
import { fitsBet, isExpired, useSportBonuses } from './bonuses'
import { useDesk } from './desk'
import { suitableSelections } from './pricing/betBuilder'
import { describeEntry, type PricedEntry, priceEntries } from './pricing/entries'
import { maxBankersOf } from './pricing/layouts'
import { boostOdds } from './pricing/boostOdds'
import { offeredByEvent, type Quote, quoteBet } from './pricing/quote'
import { useForgottenSlip } from './sharing/savedSlips'
import { readSlipConfig } from './slipSiteConfig'

/**
 * A status without an entry here yields no message at all.
 */
const MESSAGES: Partial<Record<SlipStatus, string>> = {
  [SlipStatus.MARKETS_CHANGED]: 'Some of your selections are no longer available',
  [SlipStatus.DUPLICATE_EVENT]: 'Selections from one event cannot be combined',
  [SlipStatus.INVALID_BET_BUILDER]: 'These selections cannot all win together',
}

function messageFor({ status, entries }: Quote): string | undefined {
  // True when suspension is the sole obstacle found. One suspended entry beside a free one still
  // counts as a pause, but a single entry with another obstacle brings back the general text. A
  // slip without obstacles passes as well, hence the check of the status too.
  const isOnlyPaused = entries.every(({ obstacle }) => !obstacle || obstacle === MarketStatus.SUSPENDED)
  return status === SlipStatus.MARKETS_CHANGED && isOnlyPaused ? 'Betting is paused for a moment' : MESSAGES[status]
}

function bonusesFor(world: World, quote: Quote, customer: Customer): Pick<SlipInfo, 'freeBets' | 'wager'> {
  // Expired bonuses are left out, while those that do not fit the quote stay in the list with
  // oddsValid false, so the client can show them as unusable for this slip.
  const { freeBets, wager } = useSportBonuses(customer)
  return {
    freeBets: freeBets
      .filter((freeBet) => !isExpired(world, freeBet))
      .map((freeBet) => ({ ...freeBet, oddsValid: fitsBet(freeBet, quote) })),
    wager: wager && !isExpired(world, wager) ? { ...wager, oddsValid: fitsBet(wager, quote) } : null,
  }
}

/** Bonuses are offered only when a customer is given. */
export function describeQuote(world: World, quote: Quote, isAmerican: boolean, customer?: Customer): SlipInfo {
  const { status, entries, oddsWithoutBoost, boost } = quote
  // The tax is split off because a rate of 0 must go out as null. The remaining rules are spread
  // into the record under their own names, so a new rule in the desk also reaches the client.
  const { taxPercent, ...limits } = useDesk(world).rules
  const totalOdds = boostOdds(oddsWithoutBoost, boost)
  return {
    status,
    message: messageFor(quote),
    ...limits,
    maxBankers: maxBankersOf(entries.length),
    taxPercent: taxPercent || null,
    totalOdds,
    totalOddsStr: formatOdds(totalOdds, isAmerican),
    totalOddsWithoutAccumulatorBoost: oddsWithoutBoost,
    totalOddsWithoutAccumulatorBoostStr: formatOdds(oddsWithoutBoost, isAmerican),
    accumulatorBoost: boost?.value,
    isCustomBoost: !!boost?.isCustom,
    slipType: quote.layout.code,
    slipTypes: quote.layouts,
    entries: entries.map((entry) => describeEntry(world, entry, isAmerican)),
    ...(customer ? bonusesFor(world, quote, customer) : { freeBets: [] }),
    suitableBBSelectionsLoaded: true,
    suitableBBSelections: [...offeredByEvent(entries)].flatMap(([event, chosen]) => suitableSelections(event, chosen)),
  }
}

/** Prices the items of a request together, so that two of them are never moved to the same runner. */
export function priceItems(world: World, items: readonly (readonly PricedEntry['sent'][])[]): PricedEntry[][] {
  // Both an empty request and an empty item are refused. getBatchSlipInfo relies on this when it
  // reads the first item.
  if (items.length === 0 || items.some((entries) => entries.length === 0))
    throw new OperationError('EMPTY_SLIP', 'The bet slip is empty')
  const priced = priceEntries(world, items.flat(), !!readSlipConfig(world).totalHandicapReplaceEnabled)
  // Each splice removes its share from the front of the common list. With items of 2 and 1
  // entries, the first takes two and the second finds its own entry at index 0. This needs
  // priceEntries to return one result per entry, in the order sent.
  return items.map((entries) => priced.splice(0, entries.length))
}

export function getBatchSlipInfo(request: BatchSlipInfoRequest, call: Call): BatchedSlipInfo {
  const { slipEntries: items } = request
  const customer = currentCustomer(call)
  const isAmerican = request.oddsType === 'AMERICA'
  const priced = priceItems(
    call,
    items.map(({ entries }) => entries),
  )
  // The whole slip is quoted even for several singles, because the list of layouts and
  // combiAvailable depend on all entries together. The first item supplies the options.
  const whole = quoteBet(call, priced.flat(), items[0])
  const areSingles = items.length > 1

  const slipEntries = priced.map((entries) => ({
    // A bonus pays for one bet, so several singles are offered none.
    ...(areSingles
      ? describeQuote(call, quoteBet(call, entries), isAmerican)
      : describeQuote(call, whole, isAmerican, customer)),
    // Also a single tells in which other ways the whole slip can be played.
    slipTypes: whole.layouts,
  }))
  // Saving comes after the quotes, so a request that throws on the way leaves the earlier
  // forgotten slip as it was.
  if (customer && request.needSave) {
    // The entries of all items are flattened into one slip: three singles are remembered as one
    // slip with three entries.
    const entries = slipEntries.flatMap((record) => record.entries)
    useForgottenSlip(customer).slip = { entries, slipType: areSingles ? 's' : whole.layout.code }
  }
  return {
    slipEntries,
    combiAvailable: !whole.conflict,
    accumulatorBoostMinOddsStr: formatOdds(readSlipConfig(call).accumulatorBoostMinOdds ?? 1, isAmerican),
  }
}
