import { watch } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { trackIdleEvents, trackWebApiEvents } from './breadcrumbs'
import { type CrashSdk, initNativeSentry } from './crashSdk'
import { getIgnoredErrors, getNativeSentryOptions, getReportTags } from './sentryOptions'

/** A report of the failure that ended a session still names the customer. */
const SCOPE_DELAY_MS = 1000

export function startCrashSdk(dsn: string): CrashSdk {
  const customer = useCustomerDataStore()
  const tags = getReportTags()
  const sentryOptions = { ...useSiteConfigStore().sentryOptions, dsn }
  const sdk = initNativeSentry(getNativeSentryOptions({ sentryOptions, tags, ignoredErrors: getIgnoredErrors() }))
  Timer.setTimeout(() => sdk.setTags(tags), SCOPE_DELAY_MS)

  trackIdleEvents(sdk)
  trackWebApiEvents(sdk)

  const setUser = (login: string) => sdk.setUser(login ? { id: login } : null)
  // At once, because the reports that waited for the SDK go out next.
  setUser(customer.login)
  watch(
    () => customer.login,
    (login) => Timer.setTimeout(() => setUser(login), SCOPE_DELAY_MS),
  )
  return sdk
}
