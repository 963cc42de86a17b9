import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type {
  BonusTransferResult,
  BonusWagersInput,
  BonusWagersResult,
  WagerSourceInput,
  WithdrawSportBonusInput,
  WithdrawSportBonusResult,
} from '@/api/types/bonuses/bonuses'
import type { Acknowledgement } from '@/api/types/common'

/** The bonuses being wagered, with their progress. */
export const getBonusWagers = defineQuery<BonusWagersInput, BonusWagersResult>({
  name: 'getBonusWagers',
  path: 'bonuses.getBonusWagers',
  input: 'BonusWagersRequest!',
  select: `
    bonuses {
      category currency progress state walletBalanceNumber widgetName campaignId
      ... on Bonus {
        amountNumber availableAmountNumber requiredAmountNumber campaignName expiredAt expiringThrough
        expiredTimestamp isExpired bonusId actionUrl categoryId maxBonusReleaseLimit
      }
      ... on BonusAccumulative { isZeraduroShown bonusCurrency remainingAmountNumber bonusAmountNumber }
      ... on BonusFirstDeposit { isZeraduroShown bonusCurrency requiredAmountNumber bonusAmountNumber }
    }
  `,
})

/** The bonus money that can be moved to the balance. */
export const getAvailableBonusesForTransfer = defineQuery<NoInput, BonusTransferResult>({
  name: 'getAvailableBonusesForTransfer',
  path: 'bonuses.getAvailableBonusesForTransfer',
  input: 'EmptyQueryRequest',
  select: 'frozen { type balance } totalTransferAmount totalBonusAmount currencyCode',
})

/** Chooses the wallet that the wagering of a bonus draws on. */
export const doChangeWagerSourceWallet = defineMutation<WagerSourceInput, Acknowledgement>({
  name: 'doChangeWagerSourceWallet',
  path: 'bonuses.wagersSources',
  input: 'WagersSourcesRequest!',
  select: 'result',
  sendOnce: false,
})

/** Moves a sport bonus to the balance. */
export const doWithdrawSportBonus = defineMutation<WithdrawSportBonusInput, WithdrawSportBonusResult>({
  name: 'doWithdrawSportBonus',
  path: 'bonuses.withdrawSportBonus',
  input: 'WithdrawSportBonusRequest!',
  select: 'withdrawnAmount unwithdrawnAmount',
  sendOnce: true,
})

/** Moves the casino bonus to the balance. */
export const withdrawBonusCBC = defineMutation<NoInput, Acknowledgement>({
  name: 'withdrawBonusCBC',
  path: 'bonuses.withdrawBonus',
  select: 'result',
  sendOnce: true,
})
