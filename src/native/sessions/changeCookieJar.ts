import { postTimestamp } from '@/api/connection/originProbes'
import { isWebViewStandingIn, letWebViewStandIn } from '@/api/http/nativeTransport'
import { isRecord } from '@/kernel/guards/guards'
import { changeSessions, oweAll } from './sessions'

/**
 * The requests now travel with other cookies than in the last run. The sessions that those hold are from before, and may
 * be anybody's: each is ended before its origin is used. The customer stays the owner, and gets a new one.
 */
export async function changeCookieJar(origin: string, isInWebView: boolean): Promise<void> {
  if (!isInWebView) {
    // The web view may have stood in for a shell's client that is still silent. Then the sessions stay where they are.
    await postTimestamp(origin).catch(() => letWebViewStandIn())
    if (isWebViewStandingIn()) return
  }
  changeSessions(({ origins, otherJar }) => ({
    isInWebView,
    usedOrigin: '',
    // The in-app browser gets copies of the client's cookies, so the web view may hold the same sessions.
    origins: oweAll({ ...(isRecord(otherJar) && otherJar), ...origins }),
    otherJar: origins,
  }))
}
