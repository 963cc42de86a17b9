/*
 * Prepares all that a promotion card shows and reports. The promotion is looked up in the store by
 * id, and the link, countdown, position, badges and page metadata are computed from it, so they
 * follow the store and fall back to empty values while it is missing. Cashback promotions also
 * draw on the cashback store, which is loaded on mount and again through sendRequest. Views and
 * clicks go out as activity events on the bus, and clicks also reach analytics.
 */
import { computed, onMounted, useTemplateRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PromoActionType } from '@/api/enums/promotions'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useIntersectionObserver } from '@/kernel/observers/useIntersectionObserver'
import { DateTime } from '@/kernel/time/DateTime'
import { ServerDate } from '@/kernel/time/ServerDate'
import type { PromotionCountdownProps } from '@/promotions/details/countdown/usePromotionCountdown'
import { isPromoWithCoupons } from '@/promotions/store/promotionStatus'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { useHeaderOverlapRootMargin } from '@/stores/layout/useHeaderOverlapRootMargin'
import { VIEW_VISIBILITY_THRESHOLD } from '@/ui-kit/swiper/tracking/createSlideVisibilityHandler'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/**
 * The order matters: the plural helper picks one of these keys by the number and the locale.
 */
const POSITION_WORDS = [
  'TOVU_PROMOTION_POSITION_ONE',
  'TOVU_PROMOTION_POSITION_TWO',
  'TOVU_PROMOTION_POSITION_MANY',
] as const

/**
 * Keeps the entries of both lists, earlier ones first, and does not remove duplicates.
 */
const joinLists = (earlier: unknown[], later: unknown[]) => [...earlier, ...later]

/** The card marks its root `ref="wrapper"`. */
export function usePromotionsListItem(props: { promotionId: string }) {
  const { $t } = useI18n()
  const { locale } = useI18nLocale()
  const { isLoggedIn } = useIsLoggedIn()
  const { rootMargin } = useHeaderOverlapRootMargin()
  const router = useAppRouter()
  const bus = useEventsBus()
  const store = usePromotionsStore()
  const cashback = useCashbackStore()

  const promotion = computed(() => store.promotions.get(props.promotionId))
  const detailsLocation = computed(() => getPromotionDetailsLocation(promotion.value))
  const isCashback = computed(() => promotion.value?.promotionType === PromoActionType.EGS_CASHBACK)

  // For a logged-in customer confirmed in the cashback, the cashback round's dates win over the
  // promotion's own. Before the start it counts to the start date, afterwards to the end date.
  // Everyone else gets the promotion's dates, and undefined means no countdown.
  const countdown = computed((): PromotionCountdownProps | undefined => {
    if (isCashback.value && isLoggedIn.value && cashback.isCashbackParticipatingConfirmed) {
      const isBeforeStart = cashback.isCashbackBeforeStart
      const timestamp = isBeforeStart ? cashback.timestampStartDate : cashback.timestampEndDate
      return { timestamp: timestamp || 0, isBeforeStart, isCashback: true, isAltTimeName: true }
    }
    const { isShowStartDateCountdown, isShowEndDateCountdown, startDateCountdown, endDateNumber } =
      promotion.value ?? {}
    // The start is checked first, so a promotion with both flags set counts down to its start.
    if (isShowStartDateCountdown) return { timestamp: startDateCountdown ?? 0, isBeforeStart: true }
    return isShowEndDateCountdown ? { timestamp: endDateNumber ?? 0 } : undefined
  })

  // A missing position or 0 gives no text. Otherwise the result opens with a space, and none is
  // added between number and translation, so any gap there must come from the translation.
  const positionText = computed(() => {
    const position = promotion.value?.position
    return position
      ? ` ${position}${$t(LanguageMicroSettings.plural<string>(POSITION_WORDS, position, locale.value))}`
      : ''
  })

  // Without a campaign start date the comparison is with Infinity and fails, so the badge stays
  // hidden.
  const isShowCouponBadge = computed(
    () =>
      isLoggedIn.value &&
      isPromoWithCoupons(promotion.value) &&
      ServerDate.now() > (promotion.value?.couponCampaignStartDate ?? Infinity),
  )

  const metaParameters = computed(() => {
    const { name, metaDescription, shortDescription, shortBannerUrl, bannerUrl, startDateNumber } =
      promotion.value ?? {}
    // The entry is built even before the promotion is there, with empty strings in place of its
    // fields.
    const entry = {
      promotionName: name ?? '',
      // The one for search engines comes with the details only.
      promotionDescription: metaDescription || shortDescription || '',
      promotionImage: shortBannerUrl || bannerUrl || '',
      promotionUrl: detailsLocation.value ? router.getHref(detailsLocation.value).absolute : '',
      promotionDateCreateISO: startDateNumber ? DateTime.withTimeStamp(startDateNumber).toISOString() : '',
      promotionLocale: locale.value,
    }
    // The entry sits in a list so that joinLists can put it together with those of other cards; a
    // bare object could not be spread there.
    return { promotions: { value: [entry], merge: joinLists } }
  })

  function reportActivity(type: 'view' | 'lead') {
    bus.emit(BusEvent.PROMOTION_ACTIVITY_EVENT, { type, promotionId: String(promotion.value?.id ?? '') })
  }

  function trackClick() {
    if (!promotion.value) return
    reportActivity('lead')
    useAnalyticsService().pushDL(MarketingEvent.PROMO_CARD_CLICK, {
      event_action: EventActionGoogleAnalytics.PROMO_CARD_CLICK,
      click_text: 'All promotion card click',
      reward_type: promotion.value.categoryId ?? '',
      reward_id: promotion.value.actionUrl ?? '',
    })
  }

  // Failures are reported here, so neither the mount hook nor a caller of sendRequest has to
  // handle a rejection.
  const loadCashback = () => cashback.getCashback().catch(reportQuietly)

  // The options come from a function, so the root margin is read when they are needed and not
  // fixed at setup.
  useIntersectionObserver(
    useTemplateRef<HTMLElement>('wrapper'),
    (isVisible) => isVisible && reportActivity('view'),
    () => ({ threshold: VIEW_VISIBILITY_THRESHOLD, rootMargin: rootMargin.value }),
  )
  onMounted(() => isCashback.value && loadCashback())

  return {
    promotion,
    detailsLocation,
    countdown,
    positionText,
    isShowCouponBadge,
    metaParameters,
    showBadges: computed(() => {
      const { isHot, isNew, isNT } = promotion.value ?? {}
      // Coupons count here without a login or a started campaign, both of which isShowCouponBadge
      // requires.
      return !!(isHot || isNew || isNT) || isPromoWithCoupons(promotion.value)
    }),
    trackClick,
    // Does nothing until a round's start date is held.
    sendRequest: () => cashback.actualRoundStartDate && loadCashback(),
  }
}
