/*
 * Gathers the promotion state into one Pinia store by composing smaller parts. The lists are
 * created first and passed to the opened-promotion and participation parts, so these work on the
 * same instance, and their members are spread into the store beside its own refs. A rating goes
 * out through promotionRate, whose check reloads the promotion and looks for the new rating in the
 * shared lists; the outcome decides whether the rate button stays enabled.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doPromotionRate } from '@/api/operations/promotions/details'
import type { PromotionRatingInput } from '@/api/types/promotions/promotions'
import { bonusParticipation } from '@/bonuses/bonusParticipation'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { PromotionCustomerRatingMethodType } from './promotionEnums'
import { useOpenedPromotion } from './useOpenedPromotion'
import { useParticipation } from './useParticipation'
import { usePromotionDetailsNotFound } from './usePromotionDetailsNotFound'
import { usePromotionLists } from './usePromotionLists'

function promotionsSendYM({ categoryName, promotionName }: { categoryName?: string; promotionName?: string | null }) {
  // A category without a promotion name reports 'all' under that category, as in { sport: 'all' }.
  // Without a category the plain text 'allPromo' goes out, even if a promotion name was given.
  const promoActions = categoryName ? { [categoryName]: promotionName || 'all' } : 'allPromo'
  useAnalyticsService().push(YandexEvent.Z_OPEN_PROMO_PAGE, { promoPage: { promoActions } })
}

/** Every promotion that has been loaded, the one that is open, and the customer's part in it. */
export const usePromotionsStore = defineStore('promotions', () => {
  const unlessLoggedOut = useUnlessLoggedOut()
  const lists = usePromotionLists()
  const opened = useOpenedPromotion(lists)

  const promotionLikes = ref(0)
  const isRateButtonEnabled = ref(true)
  const isPromotionTermsOpened = ref(false)

  async function promotionRate(options: PromotionRatingInput): Promise<void> {
    // Taken before anything is sent, so that the check reloads and reads the promotion that was
    // rated, even if the customer opens another one meanwhile.
    const actionUrl = opened.openedActionUrl.value
    const rating = sendAndCheck(
      () => doPromotionRate(useGraphqlClient(), { options }),
      async () => {
        await opened.reloadDetails(actionUrl)
        const held = lists.promotions.value.get(actionUrl)
        // A missing rating counts as null, so withdrawing a rating can be confirmed too. A
        // mismatch becomes undefined rather than false, which means that nothing was confirmed.
        return (held?.id === options.id && (held.customerRating ?? null) === options.rating) || undefined
      },
    )
    const answer = await unlessLoggedOut(rating)
    // An undefined answer leaves the button as it was. A null answer, like a result other than
    // 'OK', disables it.
    if (answer !== undefined) isRateButtonEnabled.value = answer?.result === 'OK'
  }

  function setLikes(method: PromotionCustomerRatingMethodType) {
    promotionLikes.value += method === PromotionCustomerRatingMethodType.INCREASE ? 1 : -1
  }

  // A button that one customer's rating has disabled must not stay so for the next one.
  onLogout(() => (isRateButtonEnabled.value = true))

  return {
    ...lists,
    ...opened,
    ...useParticipation(lists, opened),
    ...usePromotionDetailsNotFound(),
    promotionLikes,
    isRateButtonEnabled,
    isPromotionTermsOpened,
    bonusParticipation,
    promotionRate,
    setLikes,
    setInitialLikes: (likes: number) => void (promotionLikes.value = likes),
    setPromotionTermsOpened: (isOpened: boolean) => void (isPromotionTermsOpened.value = isOpened),
    promotionsSendYM,
  }
})
