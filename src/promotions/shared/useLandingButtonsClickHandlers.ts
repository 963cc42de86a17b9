/*
 * Gives the buttons of campaign pages their click handlers. Most of them go through one function,
 * which receives both a way to open the section in the host app and a route, and uses exactly one
 * of the two. Joining a campaign and opening Telegram are handled apart, as neither leads to a
 * route here. The handlers read configuration when clicked, so later changes of it count.
 */
import type { RouteLocationRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useBenefitProgramStore } from '@/bonuses/loyalty/useBenefitProgramStore'
import type { ProfileBonusesActiveTab } from '@/bonuses/my-bonuses/ProfileBonusesActiveTab'
import { isExecutableUrl } from '@/kernel/values/getUrl'
import { useNativeAppInterface } from '@/native/useNativeAppInterface'
import { getPromotionDetailsLocation, type PromotionAddress } from '@/routing/getPromotionDetailsLocation'
import { resolveRoute } from '@/routing/resolveRoute'
import { useAppRouter } from '@/routing/useAppRouter'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { getPromotionTermsLocation } from './getPromotionTermsLocation'

/** Where the buttons of campaign pages lead. Inside another app's web view, that app opens its own section. */
export function useLandingButtonsClickHandlers() {
  const router = useAppRouter()
  const host = useNativeAppInterface()
  const isSportlineEnabled = useIsSportlineEnabled()
  const { routeNameToSportLine } = useHomePageType()

  // The host's functions are passed around bare and called without their object, so they must not
  // rely on "this". Outside a host, a location that does not resolve makes the click do nothing.
  async function open(openInHost: () => void, location: RouteLocationRaw): Promise<void> {
    if (host.isWebView) openInHost()
    else if (resolveRoute(router, location)) await router.push(location)
  }

  async function openPromotion(promotion: PromotionAddress) {
    const location = getPromotionDetailsLocation(promotion)
    // The address is resolved inside the callback, so only when a host is there to take it. A
    // promotion without a details location is ignored.
    if (location) await open(() => host.openPromotion(router.resolve(location).path), location)
  }

  function goToMyBonuses(category?: ProfileBonusesActiveTab) {
    // The category travels only in the route's query; the host's function is called without
    // arguments.
    return open(host.openBonuses, { name: RouteName.BONUSES, query: category && { category } })
  }

  async function openMyBonuses() {
    // Opening starts first and is awaited last, so the event is sent without waiting for the
    // navigation to finish.
    const opening = goToMyBonuses()
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      click_text: 'Keep track of your bonuses',
      event_action: 'Advent calendar keep track bonuses click',
    })
    await opening
  }

  async function openSportline(openInHost: () => void, name: string) {
    // The switch holds for the host app too: with the sportline off, neither way is taken.
    if (isSportlineEnabled.value) await open(openInHost, { name })
  }

  async function confirmParticipation() {
    // The host is told in every case, without a web view check and before the store's own request
    // has finished.
    host.confirmParticipation()
    await useBenefitProgramStore().confirmParticipation()
  }

  function openTelegram(url: string) {
    // Comes before the choice of target, so an executable address reaches neither the host nor a
    // new window.
    if (isExecutableUrl(url)) return
    if (host.isWebView) host.openTelegram(url)
    else window.open(url, '_blank', 'noopener,noreferrer')
  }

  function openTerms(cmsKey: string, campaignId?: number | string | null, campaignType?: string | null) {
    const location = getPromotionTermsLocation(cmsKey, campaignId, campaignType)
    // The full path is passed on because the campaign is in the query, which the plain path would
    // lose.
    return open(() => host.openTerms(router.resolve(location).fullPath), location)
  }

  /** The chat and the request form then begin with the subject, on a line of its own. */
  function openSupportAbout(subject: string) {
    return open(host.openSupport, { name: RouteName.SUPPORT, state: { supportSubject: `${subject}\n` } })
  }

  return {
    openPromotion,
    goToMyBonuses,
    openMyBonuses,
    confirmParticipation,
    openTelegram,
    openTerms,
    // The route name is read at the click, not when the handlers are created.
    openTop: () => openSportline(host.openTop, routeNameToSportLine.value),
    openLive: () => openSportline(host.openLive, RouteName.SPORTLINE_LIVE_EVENTS),
    openLogin: () => open(host.openLogin, { name: RouteName.LOGIN }),
    openAllPromotions: () => open(host.openAllPromotions, { name: RouteName.PROMOTIONS }),
    openSupportAbout,
    openSupport: () => open(host.openSupport, { name: RouteName.SUPPORT }),
    openDeposits: () => open(host.openDeposits, { name: RouteName.DEPOSITS }),
    goToHome: () => open(host.openMain, { name: RouteName.HOME }),
    goToBets: () => open(host.goToBets, { name: RouteName.QUICK_BETS }),
    goToSlots: () => open(host.goToSlots, { name: CasinoRouteName.CASINO_LOBBY }),
  }
}
