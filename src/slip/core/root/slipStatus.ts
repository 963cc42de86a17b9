/*
 * Works out the mode of the main button and the status of the summary from one set of facts, and
 * whether a stake exceeds the balance. Nothing here reads a store, so the same input gives the
 * same answer. Both choices are chains of checks in which the first match wins, and their orders
 * differ, so a new fact needs a place in each.
 */
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { BetSlipMainButtonMode as Mode } from './BetSlipMainButtonMode'
import { BetSlipSummaryStatus as Status } from './BetSlipSummaryStatus'

/** All that the main button and the summary depend on. */
export interface SlipFacts {
  resultState: BetSlipResultState
  isLoggedIn: boolean
  /**
   * When false, this holds the button back, but the summary doesn't look at it.
   */
  isBetModeMatchesSlipTypes: boolean
  isPendingChanges: boolean
  /**
   * Read by the summary only; the button has no mode for it.
   */
  hasLimitError: boolean
  marketsChanged: boolean
  pricesChanged: boolean
  entriesHasChanged: boolean
  /** Something else about the bet has changed by itself. */
  isAsking: boolean
  notEnoughBalance: boolean
  stakeBelowMinimum: boolean
  stakeAboveMaximum: boolean
  /** Each single has a stake of its own, and none of these can be placed. */
  areSinglesOutOfRange: boolean
  /**
   * Matters only together with a stake below the minimum or above the maximum.
   */
  hasFreeBet: boolean
}

type Translate = (key: string, parameters?: Record<string, string>) => string

/**
 * `INITIAL` has no entry, which lets the button go on to the other facts. Waiting for a retry
 * looks the same as the first request.
 */
const MODES_OF_RESULT: Partial<Record<BetSlipResultState, Mode>> = {
  [BetSlipResultState.ERROR]: Mode.PLACE_BET_ERROR,
  [BetSlipResultState.PENDING]: Mode.PENDING_PLACE_BET,
  [BetSlipResultState.WAIT_FOR_RETRY]: Mode.PENDING_PLACE_BET,
  [BetSlipResultState.SUCCESS]: Mode.BET_SUCCESSFULLY_PLACED,
}

/** Every customer counts as identified, so the two identification modes never arise. */
export function getMainButtonMode(facts: SlipFacts): Mode {
  // A result outranks everything else: after an error the button shows it even if the balance is
  // too low as well.
  const modeOfResult = MODES_OF_RESULT[facts.resultState]
  if (modeOfResult) return modeOfResult
  if (!facts.isBetModeMatchesSlipTypes) return Mode.NOT_ENOUGH_EVENTS
  if (facts.isPendingChanges) return Mode.PENDING_CHANGES
  // Changes come before balance and stake: a question together with a stake below the minimum
  // gives `MUST_ACCEPT_CHANGES`.
  if (facts.marketsChanged || facts.pricesChanged || facts.entriesHasChanged || facts.isAsking)
    return Mode.MUST_ACCEPT_CHANGES
  if (facts.notEnoughBalance) return Mode.NOT_ENOUGH_BALANCE
  if (facts.stakeBelowMinimum || facts.stakeAboveMaximum) {
    return facts.hasFreeBet ? Mode.UNABLE_TO_APPLY_FREEBET : Mode.INCORRECT_RANGE
  }
  // Stakes of single bets are judged without regard to a freebet.
  if (facts.areSinglesOutOfRange) return Mode.INCORRECT_RANGE
  // Login is asked for last, so a guest can first put the selections and the stake right.
  return facts.isLoggedIn ? Mode.READY_TO_PLACE_BET : Mode.NOT_LOGGED_IN
}

export function getSummaryStatus(facts: SlipFacts): Status {
  const { resultState, pricesChanged, entriesHasChanged, stakeBelowMinimum, stakeAboveMaximum } = facts
  if (resultState === BetSlipResultState.ERROR || resultState === BetSlipResultState.SUCCESS) return Status.DONE
  // Every state left other than `INITIAL` counts as waiting, the wait for a retry included.
  if (resultState !== BetSlipResultState.INITIAL) return Status.WAITING
  if (facts.hasLimitError) return Status.LIMIT
  // The question has a text of its own.
  if (facts.isAsking) return Status.DEFAULT
  // Closed markets hide a change of entries: markets and entries together give `MARKETS_CHANGED`,
  // and all three give `CHANGED_PRICES_AND_MARKETS`.
  if (facts.marketsChanged) return pricesChanged ? Status.CHANGED_PRICES_AND_MARKETS : Status.MARKETS_CHANGED
  if (pricesChanged) return entriesHasChanged ? Status.CHANGED_PRICES_AND_ENTRIES : Status.PRICES_CHANGED
  if (entriesHasChanged) return Status.ENTRIES_CHANGED
  if (facts.notEnoughBalance) return Status.NOT_ENOUGH_BALANCE
  // Has to stand before the two range checks, which would otherwise take these cases.
  if (facts.hasFreeBet && (stakeBelowMinimum || stakeAboveMaximum)) return Status.UNABLE_TO_APPLY_FREEBET
  if (stakeBelowMinimum) return Status.BELOW_MINIMUM
  return stakeAboveMaximum ? Status.ABOVE_MAXIMUM : Status.DEFAULT
}

const STATUS_TEXT_KEYS: Partial<Record<Status, string>> = {
  [Status.UNABLE_TO_APPLY_FREEBET]: 'TOVU_SLIP_WARNING_UNABLE_TO_APPLY_FREEBET',
  [Status.LIMIT]: 'TOVU_SLIP_SUMMARY_LIMIT_MESSAGE',
  [Status.CHANGED_PRICES_AND_MARKETS]: 'TOVU_SLIP_WARNING_MARKETS_AND_PRICES_CHANGED',
  [Status.CHANGED_PRICES_AND_ENTRIES]: 'TOVU_SLIP_WARNING_PRICES_AND_ENTRIES_CHANGED',
  [Status.MARKETS_CHANGED]: 'TOVU_SLIP_WARNING_MARKETS_CLOSED',
  [Status.PRICES_CHANGED]: 'TOVU_SLIP_WARNING_PRICES_CHANGED',
  [Status.ENTRIES_CHANGED]: 'TOVU_SLIP_WARNING_ENTRIES_CHANGED',
  [Status.BELOW_MINIMUM]: 'TOVU_SLIP_SUMMARY_BELOW_MINIMUM',
  [Status.ABOVE_MAXIMUM]: 'TOVU_SLIP_SUMMARY_ABOVE_MAXIMUM',
  [Status.WAITING]: 'TOVU_SLIP_SUMMARY_WAITING',
}

export function getSummaryStatusMessage(status: Status, $t: Translate, limitsText: string): string {
  // A status without a key, such as `DEFAULT`, `DONE` or `NOT_ENOUGH_BALANCE`, gives an empty
  // message.
  const key = STATUS_TEXT_KEYS[status]
  return key ? $t(key, { limit: limitsText }) : ''
}

/** A freebet, the bonus wallet and a deposit that is under way pay without the balance. */
export function getNotEnoughBalance(payment: {
  isLoggedIn: boolean
  isFreeBetSwitchChecked: boolean
  isUsingBonusWallet: boolean
  isDepositFlow?: boolean
  stake: number
  currentBalance: number
}): boolean {
  if (!payment.isLoggedIn || payment.isFreeBetSwitchChecked || payment.isUsingBonusWallet || payment.isDepositFlow)
    return false
  // A stake equal to the balance can still be paid: 100 against 100 gives false, 101 gives true.
  return payment.stake > payment.currentBalance
}
