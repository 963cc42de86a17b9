/*
 * Maps an unsettled bet from the server to the flat row that the slip shows. The type is settled
 * first, because the names depend on it: a single shows its competitors or event, while an
 * accumulator or system falls back to a general title. Money and odds arrive in the row as
 * finished text, with the plain stake kept beside them. Titles, switches and the formatter come in
 * as options, so the mapping reads no store.
 */
import { BetType } from '@/api/enums/bets'
import type { UiAccountType } from '@/api/enums/payments'
import { BetLine } from '@/api/enums/sportline'
import type { PendingBet } from '@/api/types/bets/pendingBets'
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import { formatOdd } from '@/kernel/values/numbers'
import { type CompetitorsTuple, getSafeCompetitorsValue } from '@/slip/core/entries/competitors'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'

/** An unsettled bet as a row of the slip's list. It has either `competitors` or `eventName`. */
export interface MyBetItem {
  id: number
  betType: BetType
  competitors?: CompetitorsTuple
  eventName?: string
  marketName: string
  runnerName: string
  odd: string
  /**
   * Absent when the server sends 0 or nothing.
   */
  itemsQuantity?: number
  stake: string
  /**
   * The number behind `stake`, for code that has to pass the amount on.
   */
  stakeAmount: number
  cashOutAvailable: boolean
  cashoutAmount?: number | null
  isLive?: boolean | null
  accountType?: UiAccountType | null
  isFreeBet: boolean
  isBbLabelShown: boolean
  eventDate?: string
}

export interface MyBetItemOptions {
  expressTitle: string
  systemTitle: string
  isOutrightNameSplittingEnabled: boolean
  isBetBuilderUiEnabled: boolean
  formatMoney: MoneyFormatter
}

/** For a single, the server puts the name of the market where the type would stand. */
export function getPendingBetMatchedType(oddsType?: string | null): BetType {
  return oddsType === BetType.EXPRESS || oddsType === BetType.SYSTEM ? oddsType : BetType.SINGLE
}

/**
 * A split outright with the parts "Premier Division" and "Winner" gets the first as event name and
 * the second as market name. Otherwise the parts are tried as competitors, and the event name is
 * filled only if that yields none. The market name of a single is then its `oddsType`, since that
 * field holds the type only for the other two kinds.
 */
function getNames(bet: PendingBet, betType: BetType, options: MyBetItemOptions) {
  const parts = bet.eventNameParts ?? []
  const isSingle = betType === BetType.SINGLE
  const isSplitOutright = options.isOutrightNameSplittingEnabled && bet.betLine === BetLine.OUTRIGHT
  const competitors = isSplitOutright ? undefined : getSafeCompetitorsValue(parts)
  const titles = {
    [BetType.SINGLE]: isSplitOutright ? parts[0] : parts.join(' ').trim(),
    [BetType.EXPRESS]: options.expressTitle,
    [BetType.SYSTEM]: options.systemTitle,
  }
  return {
    competitors,
    eventName: competitors ? undefined : titles[betType],
    marketName: (isSplitOutright && parts[1]) || (isSingle && bet.oddsType) || '',
    runnerName: (betType === BetType.SYSTEM ? bet.combiStatus : bet.outcomeSr) ?? '',
  }
}

export function mapPendingBetToSlipListHistoryItemData(bet: PendingBet, options: MyBetItemOptions): MyBetItem {
  const { acceptDate } = bet
  const betType = getPendingBetMatchedType(bet.oddsType)
  const stakeAmount = bet.stake ?? 0
  // The odds text of the server wins, and an empty one is replaced by the formatted number. A bet
  // without an accept date gets no `eventDate`.
  return {
    id: bet.betId ?? 0,
    betType,
    ...getNames(bet, betType, options),
    odd: bet.oddsStr || formatOdd(bet.odds ?? 0),
    itemsQuantity: bet.itemsQuantity || undefined,
    stake: options.formatMoney(stakeAmount),
    stakeAmount,
    cashOutAvailable: !!bet.isEnabledForCashout,
    cashoutAmount: bet.cashoutAmount,
    isLive: bet.isLive,
    accountType: bet.accountType,
    isFreeBet: !!bet.freeBetId,
    isBbLabelShown: options.isBetBuilderUiEnabled && !!bet.containsBetBuilder,
    eventDate: acceptDate ? DateTime.formatTimeStamp(acceptDate, TimeFormats.dayMonthYearHoursMinutes) : undefined,
  }
}
