import { defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type { DepositBonusesResult, FomoBonusResult } from '@/api/types/bonuses/bonuses'

/** The bonuses on offer with a deposit. */
export const getBonuses = defineQuery<NoInput, DepositBonusesResult>({
  name: 'getBonuses',
  path: 'bonuses.getBonuses',
  input: 'EmptyQueryRequest',
  select: `
    anchorIgnore
    bonuses {
      bonusCode campaignId campaignName campaignType
      minDepositAmount { amount currency }
      maxDepositAmount { amount currency }
      depositAmountPercent description terms imgUrl actionUrl categoryId
      image { ...TovuImageFields }
      topPriority
    }
    isBonusChooserShownBeforeDeposits
  `,
  fragments: [tovuImageFields],
})

/** The time-limited bonus offer, if there is one. */
export const getFomoBonus = defineQuery<NoInput, FomoBonusResult>({
  name: 'getFomoBonus',
  path: 'bonuses.getFomoBonus',
  input: 'EmptyQueryRequest',
  select: 'hasBonus bonus { campaignId actionUrl categoryId }',
})

/** The temporary coupons of a customer. */
export const getTempCoupons = defineQuery<{ encryptedCustomerId: string }, { coupons: (number | string)[] | null }>({
  name: 'getTempCoupons',
  path: 'bonuses.getTempCoupons',
  input: 'TempCouponsRequest!',
  select: 'coupons',
})
