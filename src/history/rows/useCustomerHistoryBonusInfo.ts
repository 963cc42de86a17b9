import { computed } from 'vue'
import type { UiAccountType } from '@/api/enums/payments'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useHistoryClock } from './historyClock'

export interface BonusInfoProps {
  /** The account that paid for the bet. */
  account?: UiAccountType | null
  /** The free bet that paid for it. */
  freebetId?: number | null
  /** When the bonus ends. */
  bonusExpiredAt?: number | null
  /** The key of the article with the bonus's terms. */
  campaignTerms?: string | null
  /** The promotion that stands in for missing terms. */
  bonusPromoActionUrl?: string | null
  /** The category of that promotion. */
  bonusPromoActionCategoryId?: string | null
}

function getTermsTarget(props: BonusInfoProps) {
  const { campaignTerms: cmsKey, bonusPromoActionCategoryId: categoryId, bonusPromoActionUrl: actionUrl } = props
  if (cmsKey) return { name: RouteName.CMS_PROMO_TERMS, params: { cmsKey } }
  return categoryId && actionUrl ? { name: RouteName.PROMOTION_DETAILS, params: { categoryId, actionUrl } } : undefined
}

export function useCustomerHistoryBonusInfo(props: BonusInfoProps) {
  const router = useAppRouter()
  const now = useHistoryClock()

  return {
    now,
    // A row without a bonus never reads the clock.
    endsAt: computed(() =>
      props.bonusExpiredAt && props.bonusExpiredAt > now.value ? props.bonusExpiredAt : undefined,
    ),
    terms: computed(() => {
      const target = getTermsTarget(props)
      if (!target || !isRouteRegistered(target.name)) return undefined
      return { href: router.resolve(target).href, open: () => router.push(target) }
    }),
  }
}
