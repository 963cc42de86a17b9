/*
 * Builds the stored bet from a priced quote, without taking money or touching the book. Ids come
 * from a counter in the world, and each priced entry becomes a leg with its names, score and odds
 * written out. A later change of the line's prices therefore leaves the accepted odds alone.
 */
import { UiAccountType } from '@/api/enums/payments'
import type { MakeBetItem } from '@/api/types/bets/placeBet'
import type { HeldFreeBet } from '@backend/bets/bonuses'
import { useDesk } from '@backend/bets/desk'
import { betLineOf, type PricedEntry } from '@backend/bets/pricing/entries'
import { boostOdds } from '@backend/bets/pricing/boostOdds'
import type { Quote } from '@backend/bets/pricing/quote'
import { defineState, type World } from '@backend/core/world'
import { describeSelection } from '@backend/line/selections'
import type { Bet, BetLeg } from './betBook'

/**
 * The first bet gets 500001.
 */
const useBetIds = defineState(() => ({ last: 500_000 }))

function createLeg(world: World, { selection, odds, builderOdds, isBanker }: PricedEntry): BetLeg {
  // The bet's id is already taken when this throws, so ids can have gaps.
  if (!selection) throw new Error('A bet holds a selection that the line does not have')
  const { event } = selection
  const told = describeSelection(world, selection)
  return {
    event: told.event,
    market: told.market,
    runner: told.runner,
    odds,
    builderOdds,
    isBanker,
    betLine: betLineOf(event),
    eventNameParts: event.isOutright ? [told.leagueName, event.name] : told.competitors,
    eventName: told.eventName,
    marketName: told.marketName,
    runnerName: told.runnerName,
    sportId: event.league.region.sport.id,
    sportName: told.sportName,
    regionName: told.regionName,
    leagueName: told.leagueName,
    eventUrl: { sport: told.family, region: told.regionUrlName, league: told.leagueUrlName, event: told.urlName },
    kickoff: told.kickoff,
    scoreAtPlacing: told.score,
  }
}

export function createBet(
  world: World,
  { layout, entries, oddsWithoutBoost, boost }: Quote,
  { stake, bonusId }: MakeBetItem,
  { placement, freeBet }: { placement: Bet['placement']; freeBet?: HeldFreeBet },
): Bet {
  // Either kind of bonus makes the bet tax-free and puts it on the SBC account. Other bets keep
  // the tax rate in force at acceptance.
  const isBonus = !!(freeBet ?? bonusId)
  // A freebet wins over a bonusId sent with it, so a bet never holds both, and the ledger relies
  // on that to choose the purse.
  return {
    id: (useBetIds(world).last += 1),
    acceptedAt: world.now(),
    placement,
    layout,
    legs: entries.map((entry) => createLeg(world, entry)),
    stake,
    odds: boostOdds(oddsWithoutBoost, boost),
    oddsWithoutBoost,
    boost,
    taxPercent: isBonus ? 0 : useDesk(world).rules.taxPercent,
    accountType: isBonus ? UiAccountType.SBC : UiAccountType.MAIN,
    freeBet,
    bonusId: freeBet ? undefined : (bonusId ?? undefined),
  }
}
