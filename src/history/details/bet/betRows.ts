/*
 * Turns a bet of the history into the labelled rows of its details. `getBetRows` first works out
 * what several rows depend on, such as the tax, the boost and whether the bet is settled, then
 * lists the rows in a fixed order. A row whose condition fails is false in that list, and
 * `keepRows` leaves it out. Translations and amounts come from the `writers` that the caller
 * passes in.
 */
import { BetType } from '@/api/enums/bets'
import { AccountHistoryStatus } from '@/api/enums/history'
import type { HistoryDetails } from '@/api/types/finance/history'
import { type DetailsDataRow, keepRows, type RowWriters } from '@/history/details/detailsRows'
import { getAccountName, getOddsText, hasBetBuilder, isBetCalculated, isStakeReturned } from '@/history/items/betItems'
import { defaultDateTimeFormat } from '@/history/items/historyFormats'
import { TestKeysEnum } from '@/history/rows/layout/TestKeysEnum'
import { floorDecimal, sumAmounts } from '@/kernel/values/decimals'
import { getMaxPrize, getTaxAmount } from '@/slip/core/money/prizes'
import { formatScore } from './scores'

export interface BetRowSettings {
  currency?: string
  /** The bet is an accumulator, and the site boosts the win instead of the odds. */
  isWinBoost?: boolean
  /**
   * Lets the market row mark a bet builder.
   */
  isBetBuilderEnabled?: boolean
  /**
   * Adds the row that names the account.
   */
  isSportBonusWalletEnabled?: boolean
  /**
   * Leaves out the bet's own odds when there are odds at cash-out.
   */
  isAmericanOdds?: boolean
}

/** Not above 0 for a bet that was sold for less than its stake. */
function getTax(bet: HistoryDetails, winBoost: number): number {
  const { freebetId, taxPercent, taxAmount, maxWin, credit, debit } = bet
  // Settled without a payout, so there is no win to tax.
  const isLost = isBetCalculated(bet) && (credit ?? 0) <= 0
  // Past this check, an amount that came with the bet is preferred. Otherwise the tax is worked
  // out from the payout or, while there is none, from the highest win with its boost: `maxWin` 100
  // and `winBoost` 10 are taxed as 110.
  if (isLost || freebetId || !taxPercent || !maxWin) return 0
  return (
    taxAmount || getTaxAmount({ stake: debit ?? 0, winValue: credit || sumAmounts([maxWin, winBoost]), taxPercent })
  )
}

export function getBetRows(bet: HistoryDetails, settings: BetRowSettings, writers: RowWriters): DetailsDataRow[] {
  const { $t } = writers
  const money = (amount?: number | null) => writers.money(amount, settings.currency)
  const { betClientPrice: odds, betClientPriceWithoutAccumulatorBoost: plainOdds, debit, credit } = bet

  const isCalculated = isBetCalculated(bet)
  // The odds count as boosted only for an express whose two odds are both known and differ, as 4.4
  // does from 4. Where the site boosts the win, the boost has a row of its own.
  const isOddsBoosted =
    bet.betType === BetType.EXPRESS && !settings.isWinBoost && !!plainOdds && !!odds && plainOdds !== odds
  // Reads `+0%` when no percentage is given, but it is shown only in rows that have a boost.
  const boostPercent = `+${bet.accumulatorBoostUIPct ?? 0}%`
  // 0 when the site does not boost wins or the bet has no boost, which drops the row and leaves
  // the sum in `getTax` as it was.
  const winBoost = (settings.isWinBoost && bet.accumulatorBoostValue) || 0
  const tax = getTax(bet, winBoost)
  // The text of the combination stands in for a market that is missing or empty.
  const market = bet.betMarket || bet.combiStatusText
  const scoreAtPlacing = bet.matchResult?.placeBetMatchScore
  const isReturned = isStakeReturned(bet)
  // The payout by the stake: below 1 nobody would take it for odds.
  const oddsAtCashOut = isReturned ? undefined : bet.betClientPriceAtCashoutStr
  // The row of the odds at cash-out then stands alone.
  const areOddsHidden = settings.isAmericanOdds && !!oddsAtCashOut
  // Used only in the row of a settled bet, where no payout means a loss; an open bet has no payout
  // either but does not get that row.
  const result = credit ? money(credit) : $t('JSPBET_BETDET_LOST')
  // A returned stake is a payout above 0 as well, so the highlight of the win also checks
  // `isReturned`. Red marks a settled bet that paid nothing.
  const isWon = (credit ?? 0) > 0

  // The rows of the highest win and of the actual win exclude each other through `isCalculated`:
  // an open bet can show the first, a settled one the second.
  return keepRows([
    !!settings.isSportBonusWalletEnabled && {
      testLabel: TestKeysEnum.ACCOUNT_TYPE,
      label: $t('TOVU_BET_DETAILS_ACCOUNT_TYPE'),
      value: getAccountName(bet, $t),
    },
    {
      testLabel: TestKeysEnum.STATUS,
      label: $t('TOVU_BET_DETAILS_STATUS'),
      value: bet.statusName,
      highlight: bet.status === AccountHistoryStatus.BET_WAITING,
    },
    {
      testLabel: TestKeysEnum.PLACED_DATE,
      label: $t('TOVU_BET_DETAILS_ACCEPTED'),
      value: defaultDateTimeFormat(bet.date),
    },
    !!market && {
      testLabel: TestKeysEnum.MARKET_NAME,
      label: $t('TOVU_BET_DETAILS_BET_TYPE'),
      value: market,
      isBetBuilder: settings.isBetBuilderEnabled && hasBetBuilder(bet),
      oddsBoost: isOddsBoosted ? boostPercent : undefined,
    },
    !!scoreAtPlacing && {
      testLabel: TestKeysEnum.PLACE_BET_SCORE,
      label: $t('TOVU_BET_DETAILS_PLACE_BET_SCORE'),
      value: formatScore(scoreAtPlacing, ' : '),
    },
    !!bet.betOutcome && {
      testLabel: TestKeysEnum.RUNNER_NAME,
      label: $t('TOVU_BET_DETAILS_CHOICE'),
      value: bet.betOutcome,
    },
    // The bet was settled at the odds of its sale, so those take the plain label.
    !!oddsAtCashOut && {
      testLabel: TestKeysEnum.ODDS_AT_CASH_OUT,
      label: $t('TOVU_BET_DETAILS_COEFFICIENT'),
      value: oddsAtCashOut,
    },
    !!odds &&
      !areOddsHidden && {
        testLabel: TestKeysEnum.ODDS,
        label: oddsAtCashOut ? $t('TOVU_BET_DETAILS_COEFFICIENT_SOLD') : $t('TOVU_BET_DETAILS_COEFFICIENT'),
        value: getOddsText(bet.betClientPriceStr, odds),
        ...(isOddsBoosted && { unBoostedOdds: bet.betClientPriceStrWithoutAccumulatorBoost, highlight: true }),
      },
    !!debit && {
      testLabel: TestKeysEnum.STAKE,
      label: $t('TOVU_BET_DETAILS_SUMM'),
      value: bet.freebetId ? `${$t('TOVU_FREEBET')} ${money(debit)}` : money(debit),
    },
    tax > 0 && {
      testLabel: TestKeysEnum.TAX,
      label: $t('TOVU_BET_DETAILS_TAX', { amount: `${bet.taxPercent}%` }),
      value: writers.money(-tax),
    },
    !!winBoost && {
      testLabel: TestKeysEnum.WIN_BOOST,
      label: $t('TOVU_WIN_BOOST_HISTORY_CAPTION'),
      value: money(winBoost),
      winBoost: boostPercent,
      highlight: true,
    },
    !!bet.potentialWin &&
      !isCalculated && {
        testLabel: TestKeysEnum.MAX_WIN,
        label: $t('TOVU_BET_DETAILS_MAX_PRIZE'),
        value: money(floorDecimal(bet.potentialWin)),
        ...(isOddsBoosted && {
          unBoostedPrice: money(floorDecimal(getMaxPrize({ totalOdds: plainOdds, selectedStakeValue: debit }))),
          highlight: true,
        }),
      },
    isCalculated && {
      testLabel: TestKeysEnum.WIN_AMOUNT,
      label: $t('TOVU_BET_DETAILS_WIN'),
      value: isReturned ? $t('TOVU_BET_DETAILS_RETURNED', { amount: result }) : result,
      highlight: isWon && !isReturned,
      highlightRed: !isWon,
    },
  ])
}
