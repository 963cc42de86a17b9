import { watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doModifyTimeZone } from '@/api/operations/customer/customerData'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { ServerDate } from '@/kernel/time/ServerDate'
import { noop } from '@/kernel/values/functions'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

/** Local storage: the offset in hours that the server was last told. */
const SENT_OFFSET_KEY = 'customerTimezoneOffset'
/** The server knows only whole and half hours. */
const STEP_MINUTES = 30

/** Tells the server the device's time zone at each login. */
export function useTimeZoneSync(): void {
  const storage = useLocalStorageManager()
  const unlessLoggedOut = useUnlessLoggedOut()

  async function sendTimeZone() {
    const hours = ServerDate.getCustomerTimezoneOffset()
    const sent = storage.getItem(SENT_OFFSET_KEY)
    if (String(hours) === sent) return

    const minutes = hours * 60
    if (minutes % STEP_MINUTES !== 0) {
      logger.error('Customer timezone is not divisible by 30', {
        timeZone: minutes,
        timezoneOffset: hours,
        oldTimezoneOffset: sent,
        serverTimeShift: ServerDate.getTimeShift(),
        getTimezoneOffset: new Date().getTimezoneOffset(),
      })
    }
    const timeZone = Math.round(minutes / STEP_MINUTES) * STEP_MINUTES
    const request = doModifyTimeZone(useGraphqlClient(), { options: { timeZone } }, { silent: true })
    if (await unlessLoggedOut(request)) storage.setItem(SENT_OFFSET_KEY, String(hours))
  }

  watch(useIsLoggedIn().isLoggedIn, (isLoggedIn) => {
    // What fails is sent again at the next start.
    if (isLoggedIn) sendTimeZone().catch(noop)
    else storage.removeItem(SENT_OFFSET_KEY)
  })
}
