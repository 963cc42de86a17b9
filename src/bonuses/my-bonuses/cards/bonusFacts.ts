/*
 * Reads single facts from a customer bonus for the cards: its balance, the link to its terms, its
 * requirements and its free bets in play. Absent fields give 0, undefined or false instead of an
 * error.
 */
import type { RouteLocationRaw } from 'vue-router'
import { AvailableBonusType, RequirementType } from '@/api/enums/bonuses'
import type { CustomerBonus, CustomerBonusRequirement } from '@/api/types/bonuses/bonuses'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * The type alone decides which amount counts, even when others are filled in: a FREESPIN bonus
 * with a nominal of 2 and a bonusAmount of 50 gives 2.
 */
export function getBonusBalance(bonus: CustomerBonus): number {
  switch (bonus.availableBonusType) {
    case AvailableBonusType.FREEBET:
      return bonus.freebet?.amount ?? 0
    case AvailableBonusType.MAX_BONUS_AMOUNT:
      return bonus.maxBonusAmount ?? 0
    case AvailableBonusType.BONUS_AMOUNT:
      return bonus.bonusAmount ?? 0
    case AvailableBonusType.FREESPIN:
      return bonus.freespin?.nominal ?? 0
    default:
      return 0
  }
}

export function getBonusTermsLink(bonus: CustomerBonus): RouteLocationRaw | undefined {
  const { categoryId, actionUrl, termsKey, campaignId, campaignType } = bonus
  // The promotion's own page comes first, but needs both parameters and a registered route;
  // otherwise termsKey decides.
  if (categoryId && actionUrl && isRouteRegistered(RouteName.PROMOTION_DETAILS)) {
    return { name: RouteName.PROMOTION_DETAILS, params: { categoryId, actionUrl }, query: { scrollToTerms: 'true' } }
  }
  if (!termsKey) return undefined
  // The campaign type goes along only with a campaign id.
  const query = campaignId ? { campaignId, ...(campaignType && { campaignType }) } : undefined
  return { name: RouteName.CMS_PROMO_TERMS, params: { cmsKey: termsKey }, query }
}

export function findRequirement(bonus: CustomerBonus, type: RequirementType): CustomerBonusRequirement | undefined {
  return bonus.requirements?.find((requirement) => requirement.type === type)
}

/** The customer first chooses one of several options. */
export function isComplexBonus(bonus: CustomerBonus): boolean {
  return !!findRequirement(bonus, RequirementType.COMPLEX)
}

export function hasFreebetsInPlay(bonus: CustomerBonus): boolean {
  return !!bonus.freebet?.totalActivated
}
