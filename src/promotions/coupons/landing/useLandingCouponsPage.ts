/*
 * Serves the page that a link with an id opens to show coupons. It watches the id in the route,
 * passes it to the store for loading and takes it out of the address. The store's state is then
 * turned into a load status, a reason for refusal and a counted title.
 */
import { computed, watch } from 'vue'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { isString } from '@/kernel/guards/guards'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useLandingCouponsStore } from './useLandingCouponsStore'

const TICKET_WORDS = [
  'TOVU_LANDING_COUPONS_TICKET_ONE',
  'TOVU_LANDING_COUPONS_TICKET_THREE',
  'TOVU_LANDING_COUPONS_TICKET_MANY',
] as const

export function useLandingCouponsPage() {
  const { $t } = useI18n()
  const { locale } = useI18nLocale()
  const route = useAppRoute()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const store = useLandingCouponsStore()

  // The entry is replaced, so that the id stays neither in the address nor in the history.
  async function takeId(id: unknown) {
    // The watcher also fires when the customer leaves for a route with another id, which must not
    // be taken for a coupon link.
    if (route.name !== RouteName.COUPONS) return
    if (!siteConfig.isTempCouponFeatureEnabled)
      return void (await router.replace({ name: RouteName.ERROR_NOT_FOUND_404 }))
    // Removing the id changes the route and fires the watcher again; that second run ends here,
    // and the coupons already requested are left alone.
    if (!id || !isString(id)) return
    // Not awaited, so the id leaves the address without waiting for the server's answer.
    void store.fetchTempCoupons(id)
    await router.replace({ name: RouteName.COUPONS, params: { id: null } })
  }

  watch(() => route.params.id, takeId, { immediate: true })

  return {
    /** Without an id nothing is loaded, and the page shows what is held. */
    status: computed((): LoadStatus => (store.status === 'idle' ? 'ready' : store.status)),
    /** Why the server refuses the link: no further try would change that. */
    refusal: computed(() => {
      const { error } = store
      // A technical error is left out, as it may pass with another try; for that one the status
      // alone tells of the failure.
      const isRefused = error instanceof GqlApiBatchedSubRequestError && !error.code.equals(ApiErrorCode.API_TECH)
      return isRefused ? error.message : undefined
    }),
    ticketCountText: computed(() => {
      const count = store.coupons.length
      const word = $t(LanguageMicroSettings.plural<string>(TICKET_WORDS, count, locale.value))
      return `${$t('TOVU_LANDING_COUPON_INFO_TITLE', { coupons: String(count) })} ${word}`
    }),
  }
}
