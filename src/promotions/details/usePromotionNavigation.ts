/*
 * Turns a promotion's button into a route change or a scroll. The actions read the open promotion
 * from the store when they are called, so one instance serves whichever promotion is open by then;
 * goToBet can fetch another by its address instead. Locations built here go through open, while
 * home, slots and the deposits of a coupon are left to the shared landing handlers.
 */
import type { RouteLocationRaw } from 'vue-router'
import { CouponType, PromoActionType } from '@/api/enums/promotions'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { isPromotion } from '@/promotions/store/promotionRecord'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { resolveRoute } from '@/routing/resolveRoute'
import { useAppRouter } from '@/routing/useAppRouter'
import { getVTopBarHeight } from '@/ui-kit/top-bars/getVTopBarHeight'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export const PAYMENT_SYSTEM_ID_SETTING_KEY = 'paymentSystemId'
export const BROADCASTS_ELEMENT_ID = 'promotion-coupons__translations'
export const WINNERS_ELEMENT_ID = 'promotion-coupons__winners-list'

function scrollToElement(id: string) {
  useEventsBus().emit(BusEvent.SCROLL_TO_ELEMENT_ID, { id, inModal: false, smooth: true, offset: getVTopBarHeight() })
}

/** Where each kind of the open promotion's button leads. */
export function usePromotionNavigation() {
  const router = useAppRouter()
  const store = usePromotionsStore()
  const { goToHome, goToSlots, openDeposits } = useLandingButtonsClickHandlers()

  // Undefined when the promotion, its button, the settings or the key is absent.
  const getSetting = (name: string) => store.promotion?.actionButton?.settings?.find(({ key }) => key === name)?.value

  async function open(location?: RouteLocationRaw): Promise<void> {
    // A location that does not resolve is dropped quietly, and the customer stays on the page.
    if (location && resolveRoute(router, location)) await router.push(location)
  }

  function doDeposit() {
    const { promotionType, actionId } = store.promotion ?? {}
    // A coupon leaves here, before a bonus is selected or a campaign is put in the address.
    if (promotionType === PromoActionType.COUPON) return openDeposits()
    // Done before the navigation, so the selection is in place when the deposits page opens.
    if (actionId) useBonusStore().setBonusSelection(actionId)
    const name = getSetting(PAYMENT_SYSTEM_ID_SETTING_KEY)
    // The router leaves an undefined query value out but writes null as a bare key, hence the
    // conversion.
    const query = { campaignId: actionId ?? undefined }
    return open(
      name ? { name: RouteName.DEPOSITS_DETAILS, params: { name }, query } : { name: RouteName.DEPOSITS, query },
    )
  }

  async function goToCustomLink() {
    const link = store.promotion?.actionButton?.customLink
    // A link to the deposits page gives way to doDeposit, so that the bonus is selected there too.
    // The link's own query is lost: /deposits?amount=5 becomes /deposits?campaignId=7 for action
    // 7.
    if (link) await (resolveRoute(router, link)?.name === RouteName.DEPOSITS ? doDeposit() : open(link))
  }

  function goToPlay() {
    const isWheel = store.promotion?.promotionType === PromoActionType.FORTUNE_WHEEL
    return open({ name: isWheel ? RouteName.FORTUNE_WHEEL : CasinoRouteName.CASINO_LOBBY })
  }

  async function fetchPromotion(actionUrl: string) {
    const details = await store.fetchPromotionDetails(actionUrl)
    return isPromotion(details?.promotion) ? details.promotion : undefined
  }

  /** With an address it has to ask which bets count; `isWanted` tells whether the customer still waits for that. */
  async function goToBet(actionUrl?: string, isWanted = () => true) {
    // The router puts a new route object here with each navigation, so comparing the objects also
    // notices a customer who left and came back during the fetch.
    const page = router.currentRoute.value
    const promotion = actionUrl ? await fetchPromotion(actionUrl) : store.promotion
    // The customer has gone elsewhere meanwhile.
    if (router.currentRoute.value !== page || !isWanted()) return
    // Only a coupon that counts no casino bets leads home: SPORT_BET goes home, SPORT_EGS_BET to
    // the slots. Other promotions, and a lookup that found none, lead to the slots.
    const counted = promotion?.couponDetails?.countingType
    const countsCasino = counted === CouponType.SPORT_EGS_BET || counted === CouponType.EGS_BET
    await (promotion?.promotionType === PromoActionType.COUPON && !countsCasino ? goToHome() : goToSlots())
  }

  return {
    doDeposit,
    goToCustomLink,
    goToPlay,
    goToBet,
    goToPlayComplex: () =>
      open(getPromotionDetailsLocation({ categoryId: getSetting('categoryId'), actionUrl: getSetting('actionUrl') })),
    goToBroadcast: () => scrollToElement(BROADCASTS_ELEMENT_ID),
    goToResults: () => scrollToElement(WINNERS_ELEMENT_ID),
  }
}
