import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type { EncashBonusDataResult, EncashBonusInput } from '@/api/types/bonuses/bonuses'
import type { ExplainedAcknowledgement } from '@/api/types/common'
import type { BonusLoyaltyResult, ConfirmBonusResult } from '@/api/types/bonuses/loyaltyPoints'
import type { CasinoLoyaltyStatusResult } from '@/api/types/casino/loyalty'

/** The customer's loyalty points and progress. */
export const getBonusLoyalty = defineQuery<NoInput, BonusLoyaltyResult>({
  name: 'getBonusLoyalty',
  path: 'bonuses.getBonusLoyalty',
  select: `
    loyalty {
      amount amountNumber progress progressPercentString remainingAmount remainingAmountNumber isParticipating
    }
    hideOnBoardingOnZeraDuroPage showExchangeTitle
  `,
})

/** Confirms taking part in the bonus programme. */
export const doConfirmBonus = defineMutation<NoInput, ConfirmBonusResult>({
  name: 'doConfirmBonus',
  path: 'bonuses.confirm',
  select: 'confirmed',
  sendOnce: false,
})

/** The customer's casino loyalty level, and all the levels. */
export const getCasinoLoyaltyStatus = defineQuery<NoInput, CasinoLoyaltyStatusResult | null>({
  name: 'getCasinoLoyaltyStatus',
  path: 'bonuses.getCasinoLoyaltyStatus',
  select: `
    id name currentPoints multiplier pointsUntilNextLevel
    levelSettings {
      id name description imageUrl background settingsBackground order requiredPoints multiplier freespinCount
      bonusPointsCount bonusAmount
      image { ...TovuImageFields }
      freespinAvailable freespinSpent freespinGameId freespinProvider
    }
    hideEgsLoyaltyOnboardingPage
  `,
  fragments: [tovuImageFields],
})

/** The bounds and the rate of exchanging bonus points for money. */
export const getEncashBonusData = defineQuery<NoInput, EncashBonusDataResult>({
  name: 'getEncashBonusData',
  path: 'finance.encashBonusData',
  select: 'max min oneCoin result',
})

/** Exchanges bonus points for money. */
export const doEncashBonus = defineMutation<EncashBonusInput, ExplainedAcknowledgement>({
  name: 'doEncashBonus',
  path: 'finance.encashBonus',
  input: 'EncashBonusRequest!',
  select: 'msg result',
  sendOnce: true,
})
