/*
 * Finds the customer's own category in the navigation and derives from its children how many
 * promotions the customer has, and whether the navigation still agrees with a known participation.
 */
import { CategoryType } from '@/api/enums/promotions'
import type { NavigationItem } from '@/stores/navigation/navigationItem'

type Categories = readonly NavigationItem[]

export function getCustomerPromotionsCategory(categories: Categories): NavigationItem | undefined {
  return categories.find(({ props }) => props?.type === CategoryType.CUSTOMER)
}

/**
 * No customer category and one without children both count as zero.
 */
export function getCustomerPromotionsCount(categories: Categories): number {
  return getCustomerPromotionsCategory(categories)?.children?.length ?? 0
}

export function getCustomerPromotionsCountLabel(categories: Categories, isLoggedIn: boolean): string | undefined {
  return isLoggedIn ? String(getCustomerPromotionsCount(categories)) : undefined
}

export function isCustomerPromotionsNavigationOutdated(
  categories: Categories,
  actionUrl: string,
  isParticipating: boolean,
): boolean {
  // Outdated in both directions: joined but not listed, or listed but no longer joined. Without a
  // customer category nothing is listed.
  const isListed = getCustomerPromotionsCategory(categories)?.children?.some(({ id }) => id === actionUrl) ?? false
  return isListed !== isParticipating
}
