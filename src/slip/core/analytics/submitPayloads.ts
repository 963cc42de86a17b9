/*
 * Prepares what the reports say about a submitted stake, in two steps. The first function compares
 * the requested stake with the default, fast and maximum amounts. Its flags belong to the larger
 * set of facts that the second function turns into event fields.
 */
import type { PriceChangePolicy } from '@/api/enums/bets'
import type { MakeBetItem } from '@/api/types/bets/placeBet'
import { joinForLog } from './logTexts'

/** How the customer came to the stake of one bet. */
export interface StakeLogData {
  stake: number
  isDefaultStake: boolean
  isMaxStake: boolean
  isFastBet: boolean
}

export interface BetSubmitFacts extends StakeLogData {
  totalOddsStr: string
  slipType: string | null
  /**
   * The state of the setting, as opposed to isDefaultStake: with a default of 10 switched on, a
   * stake of 5 gives true here and false there.
   */
  useStandardBet: boolean
  priceChangePolicy: PriceChangePolicy
  totalHandicapPriceChangePolicy: PriceChangePolicy
  comboDayIds: readonly (string | number)[]
  isLiveStreamBet: boolean
  isBetBuilder: boolean
}

export function getRequestPayloadRelatedLogData({
  requestEntry: { stake },
  useStandardBet,
  standardBetAmount,
  selectedFastMoneyValue,
  maxStake,
}: {
  requestEntry: Pick<MakeBetItem, 'stake'>
  useStandardBet: boolean
  standardBetAmount?: number | null
  selectedFastMoneyValue?: number | null
  maxStake?: number | null
}): StakeLogData {
  // The flags do not exclude each other: a stake of 10 that equals both the maximum and the fast
  // amount sets both. A missing amount matches no stake.
  return {
    stake,
    isDefaultStake: useStandardBet && stake === standardBetAmount,
    isMaxStake: stake === maxStake,
    isFastBet: stake === selectedFastMoneyValue,
  }
}

/** The fields that the reports of an accepted and of a rejected bet share. */
export function getCommonBetSubmitPayload(facts: BetSubmitFacts) {
  return {
    value: String(facts.stake),
    bet_total_odd: facts.totalOddsStr,
    bet_type: facts.isLiveStreamBet ? 'live stream' : facts.slipType,
    max_stake: facts.isMaxStake,
    default_stake_feature: facts.useStandardBet ? 'on' : 'off',
    // A flag, whatever its name says.
    default_stake_amount: facts.isDefaultStake,
    auto_update_coef: facts.priceChangePolicy,
    auto_confirm_totals: facts.totalHandicapPriceChangePolicy,
    fast_bet: facts.isFastBet,
    comboDaySettingId: joinForLog(facts.comboDayIds) || undefined,
    bb_bet: facts.isBetBuilder,
  }
}
