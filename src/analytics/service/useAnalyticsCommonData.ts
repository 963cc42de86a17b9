/*
 * Gathers the fields that describe the customer, the page and the build for analytics events. They
 * are read from the common data store and offered as three computed values: one for data-layer
 * entries, one for page visits and one for the counter's init goal. Nothing is worked out until a
 * value is read.
 */
import { computed } from 'vue'
import { BUILD_VALUES } from '@/vocabulary/buildValues'
import { getRetentionIdFromSearchParams } from '@/api/query-parameters/queryParameterNames'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getUserAgent } from '@/kernel/environment/environment'
import { getUrl } from '@/kernel/values/getUrl'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'

/** The customer type of everyone without a VIP status. */
export const NORMAL_CUSTOMER_TYPE = 'normal'

/** Reads the part before the "#" only: the route's own query does not count. */
export function findRetentionId(address: string): string | null {
  const url = getUrl(address)
  return url ? getRetentionIdFromSearchParams(url.searchParams) : null
}

/** The context of an event. Call it anew for each one: the time stamp is taken at the first reading. */
export function useAnalyticsCommonData() {
  const data = useAnalyticsCommonDataStore()

  // `Date.now()` is not reactive, so a second reading of the same computed value may return the
  // old time stamp. The experiment and customer fields are spread last and replace fields of the
  // same name above them.
  const commonLogData = computed(() => ({
    customer_id: data.customerId,
    customer_status: data.isLoggedIn ? 'logged_in' : 'logged_out',
    vs_lw: data.isVip,
    full_url: data.currentFullUrl,
    country: data.country,
    device_type: getUserAgent(),
    platform_type: BUILD_VALUES.platform,
    theme: data.theme,
    event_timestamp: Date.now(),
    customer_bet_type: data.customerBetType,
    customer_type: data.customerVipStatus,
    web_version: getNativeAppConfig().wwwVersion,
    previous_page_url: data.previousRouteUrl,
    main_domain: data.mainDomain,
    lead_section: data.previousRouteName,
    event_category: data.currentRouteName,
    website_product: BUILD_VALUES.product,
    website_skin: BUILD_VALUES.skin,
    website_locale: data.locale,
    customer_label: data.customerLabel,
    registration_country: data.registrationCountryCode,
    retention_id: findRetentionId(data.currentFullUrl) ?? data.retentionId,
    ...data.abTestExperimentData,
    ...data.customerDataLayerData,
  }))

  const pageVisitData = computed(() => ({
    customer_id: data.customerId,
    first_theme: String(data.firstTheme),
    event_category: data.currentRouteName,
    full_url: data.currentFullUrl,
  }))

  // Empty for a logged-out visitor, so that spreading it into a goal adds nothing. A missing,
  // empty or zero VIP status becomes `normal`.
  const yandexInitData = computed(() => {
    if (!data.isLoggedIn) return {}
    return {
      userId: data.customerId,
      country: data.country,
      customerType: String(data.customerVipStatus || NORMAL_CUSTOMER_TYPE),
      ...(data.theme && { mode: data.theme }),
    }
  })

  return { commonLogData, pageVisitData, yandexInitData }
}
