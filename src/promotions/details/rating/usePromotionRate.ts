/*
 * Lets a customer like or dislike the open promotion and shows the choice before the server has
 * answered. A tap goes through rate, which changes the shown rating and the store's like count,
 * and then through send, which either records the rating as accepted or puts the accepted one
 * back. The watcher takes the whole state anew from the promotion's record when its id, rating or
 * likes change. The guard keeps an answer that a newer tap or such a reset has overtaken from
 * changing what is shown.
 */
import { computed, onUnmounted, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { Rating } from '@/api/enums/promotions'
import { useSecondsLeft } from '@/kernel/countdown/useSecondsLeft'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { getBonusRewardPayload } from '@/promotions/details/rewardPayloads'
import { PromotionCustomerRatingMethodType } from '@/promotions/store/promotionEnums'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'

const { INCREASE, DECREASE } = PromotionCustomerRatingMethodType

/** A rating shows at once, and is put back unless the server takes it. */
export function usePromotionRate(onFeedback?: (rating: Rating) => void) {
  const router = useAppRouter()
  const store = usePromotionsStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const latest = createLatestGuard()

  const rating = ref<Rating | null>(null)
  /** The seconds for which feedback is still offered. */
  const { secondsLeft: feedbackCountdown, start: startFeedbackCountdown } = useSecondsLeft()
  // What a refused tap falls back to. The rating shown before the tap would not do, since that one
  // may itself still be waiting for an answer.
  let acceptedRating: Rating | null = null

  const hideOffer = () => startFeedbackCountdown(0)
  const showOffer = () => startFeedbackCountdown(siteConfig.promotionsLikeFeedbackCountdown ?? 0)

  // Takes the old like out of the count before it adds a new one, so the count follows the shown
  // rating in both directions: from like to dislike it sends one DECREASE, from nothing to like
  // one INCREASE.
  function show(next: Rating | null) {
    if (rating.value === Rating.POSITIVE) store.setLikes(DECREASE)
    if (next === Rating.POSITIVE) store.setLikes(INCREASE)
    rating.value = next
    hideOffer()
  }

  async function send(next: Rating | null, id: string): Promise<boolean> {
    const isLatest = latest.start()
    let isAccepted = false
    try {
      await store.promotionRate({ id, rating: next })
      isAccepted = store.isRateButtonEnabled
    } finally {
      // An accepted rating is noted even when a newer tap has overtaken it, because that newer tap
      // may be refused and then has to fall back to it. Standing in finally, the rollback also
      // covers a request that throws; the error still reaches the caller.
      if (isAccepted) acceptedRating = next
      else if (isLatest()) show(acceptedRating)
    }
    return isAccepted && isLatest()
  }

  async function rate(tapped: Rating) {
    // Taken before the first await, so that the analytics below describe the promotion that was
    // tapped.
    const { promotion } = store
    if (!isLoggedIn.value) return void (await router.push({ name: RouteName.LOGIN }))
    if (!store.isRateButtonEnabled || !promotion?.id) return
    const previous = rating.value
    // A second tap on the same rating takes it back.
    const next = previous === tapped ? null : tapped
    show(next)
    // A first rating brings the offer at once, and a change of mind once the server has it.
    if (!previous) showOffer()
    // The request is sent whatever the other two conditions are. Like to dislike brings the offer
    // here; a like taken back has no next rating and brings none.
    if ((await send(next, promotion.id)) && previous && next) showOffer()
    useAnalyticsService().pushDL(MarketingEvent.PROMO_REACTION, {
      event_action: 'Promo reaction click',
      event_label: next === Rating.POSITIVE ? 'Like' : 'Dislike',
      ...getBonusRewardPayload(promotion),
    })
  }

  async function feedbackRate() {
    hideOffer()
    if (isLoggedIn.value) return onFeedback?.(rating.value ?? Rating.NEGATIVE)
    rating.value = null
    await router.push({ name: RouteName.LOGIN })
  }

  // Not the record itself: a wager's progress replaces it too, and would bring back the rating of the last load.
  watch(
    [() => store.promotion?.id, () => store.promotion?.customerRating, () => store.promotion?.likes],
    ([, customerRating, likes]) => {
      latest.cancel()
      hideOffer()
      rating.value = acceptedRating = customerRating ?? null
      store.setInitialLikes(likes ?? 0)
    },
    { immediate: true },
  )
  onUnmounted(() => {
    latest.cancel()
    hideOffer()
  })

  return {
    isLikePressed: computed(() => rating.value === Rating.POSITIVE),
    isDislikePressed: computed(() => rating.value === Rating.NEGATIVE),
    feedbackCountdown,
    handleLike: () => rate(Rating.POSITIVE),
    handleDislike: () => rate(Rating.NEGATIVE),
    feedbackRate,
  }
}
