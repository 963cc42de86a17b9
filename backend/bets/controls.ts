import { BetErrorCode, PriceChangePolicy } from '@/api/enums/bets'
import { customerNamed, useCustomers } from '@backend/accounts/customers'
import { useFaults } from '@backend/core/faults'
import { defineState, type World } from '@backend/core/world'
import { lineControls } from '@backend/line/controls'
import type { SelectionIds } from '@backend/line/fixtures'
import { useSiteConfigPatches } from '@backend/system/siteConfigPatch'
import { grantFreeBet, type HeldFreeBet } from './bonuses'
import { useBetBook } from './book/betBook'
import { auditBets, useBetLedger } from './book/betLedger'
import { type BettingRules, type Refusal, useDesk } from './desk'
import { placeBets } from './placing'
import { entryOf } from './pricing/entries'
import { accumulatorOf, SINGLE } from './pricing/layouts'
import { bookSlip, useForgottenSlip } from './sharing/savedSlips'
import { ODDS_BOOST_STEPS, WIN_BOOST_STEPS } from './slipSiteConfig'

/** A single or an accumulator, unless `slipType` says otherwise. */
export interface SlipDraft {
  selections: (SelectionIds & { banker?: boolean })[]
  slipType?: string
}

/** Counts down from zero, so that no client's stamp is ever met. */
const useOwnStamps = defineState(() => ({ last: 0 }))

function fillSlip(world: World, { selections, slipType }: SlipDraft) {
  const usualType = selections.length > 1 ? accumulatorOf(selections.length) : SINGLE
  return { entries: selections.map((ids) => entryOf(world, ids)), slipType: slipType ?? usualType.code }
}

function placeBet(
  world: World,
  { stake = 10, freeBetId, bonusId, ...draft }: SlipDraft & { stake?: number; freeBetId?: number; bonusId?: number },
  username?: string,
): number {
  const { entries: slipEntries, slipType } = fillSlip(world, draft)
  const [result] = placeBets(world, customerNamed(world, username), {
    slipType,
    entries: [{ stake, slipEntries, freeBetId, bonusId }],
    timestamp: (useOwnStamps(world).last -= 1),
    pcp: PriceChangePolicy.ALLOW_CHANGES,
    liveStreamBet: false,
    oddsType: 'CLASSIC',
  })
  if (!result?.betId) throw new Error(`The bet was refused: ${result?.errorMessage ?? result?.slipInfo?.message}`)
  return result.betId
}

function toggle(ids: Set<number>, id: number, isOn: boolean): void {
  if (isOn) ids.add(id)
  else ids.delete(id)
}

// Where a control takes a username and gets none, it acts on the demo customer. Prices are moved on the line.
export const betControls = {
  /** Places a bet at the present prices, with a stake of 10 unless told otherwise. Answers its id. */
  placeBet,
  /** The newest first. */
  betsOf: (world: World, username?: string) => structuredClone(useBetBook(customerNamed(world, username))),
  betLedgerOf: (world: World, username?: string) => [...useBetLedger(customerNamed(world, username))],
  /** Empty unless some customer's bet was placed, paid for or paid out other than once. */
  auditBets: (world: World) => useCustomers(world).flatMap(auditBets),

  setBettingRules: (world: World, rules: Partial<BettingRules>) => void Object.assign(useDesk(world).rules, rules),
  /** Answers its id. */
  grantFreeBet: (world: World, details: Partial<HeldFreeBet> = {}, username?: string) =>
    grantFreeBet(world, customerNamed(world, username), details),
  /** Changes the site configuration, so call it before the client loads that. */
  setBoost(world: World, kind: 'odds' | 'win' | 'off', steps?: { count: number; boost: number }[]) {
    const slip = {
      accumulatorBoostEnabled: kind !== 'off',
      accumulatorBoostIsWinBoost: kind === 'win',
      accumulatorBoostPerOutcomeCount: steps ?? (kind === 'win' ? WIN_BOOST_STEPS : ODDS_BOOST_STEPS),
    }
    useSiteConfigPatches(world).push({ slip })
  },

  /** The slip calls it "CLOSED", and the line shows it locked. */
  closeMarket(world: World, selection: SelectionIds, isClosed: boolean = true) {
    toggle(useDesk(world).closedMarkets, selection.market, isClosed)
    lineControls.suspendMarket(world, selection, isClosed)
  },
  limitSelection: (world: World, { runner }: SelectionIds, isLimited: boolean = true) =>
    toggle(useDesk(world).limitedRunners, runner, isLimited),
  /** Moves the entries of a total or handicap to another line that the event offers. */
  replaceTotal: (world: World, { market }: SelectionIds, line: number) =>
    void useDesk(world).movedLines.set(market, line),

  /** The next bet that holds the selection is rejected. */
  rejectSelection(world: World, { runner }: SelectionIds, refusal: Partial<Refusal> = {}) {
    const usual = { errorCode: BetErrorCode.REJECTED, errorMessage: 'This bet was not accepted' }
    useDesk(world).refusals.set(runner, { ...usual, ...refusal })
  },
  /** So many answers tell the client to send its placement again after `duration` milliseconds. */
  delayAcceptance: (world: World, duration: number, times: number = 1) =>
    void (useDesk(world).acceptanceDelay = { duration, times }),
  /** The next placement is carried out, but a gateway's error takes the place of its answer. */
  loseNextBetAnswer: (world: World, status: number = 502) =>
    void useFaults(world).active.push({ operation: 'makeBatchSlip', status, isHandled: true, times: 1 }),
  /** The next placement is judged, but the client is told to ask for the last result. */
  withholdNextBetResult: (world: World) => void (useDesk(world).isWithholdingResult = true),

  /** So many cash-out answers are "WAITING", each for `duration` milliseconds. */
  delayCashOut: (world: World, duration: number, times: number = 1) =>
    void (useDesk(world).cashOutDelay = { duration, times }),
  /** Holds whatever the prices do. 0 withdraws the offer. */
  setCashOutOffer: (world: World, betId: number, amount: number) =>
    void useDesk(world).cashOutOffers.set(betId, amount),

  /** Answers the booking code. */
  bookSlip: (world: World, draft: SlipDraft) => bookSlip(world, fillSlip(world, draft)),
  setForgottenSlip: (world: World, draft: SlipDraft, username?: string) =>
    void (useForgottenSlip(customerNamed(world, username)).slip = fillSlip(world, draft)),
  forgottenSlipOf: (world: World, username?: string) => useForgottenSlip(customerNamed(world, username)).slip,
}
