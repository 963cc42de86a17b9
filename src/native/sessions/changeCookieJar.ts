import { postTimestamp } from '@/api/connection/originProbes'
import { isWebViewStandingIn, letWebViewStandIn } from '@/api/http/nativeTransport'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isRecord } from '@/kernel/guards/guards'
import { getLocalDomainCandidates } from '@/native/backup-domains/domainCandidates'
import { readMark } from './sessionMark'
import { changeSessions, type SessionRecord } from './sessionRecord'

/** Earlier versions did not note the jar. What the shell's client has never been given lies in the web view. */
function wasAlwaysInWebView({ isInWebView, origins }: SessionRecord, origin: string): boolean {
  if (isInWebView !== undefined || isWebViewStandingIn()) return false
  return !getNativeAppConfig().advancedHttpRequestsEnabled || ![origin, ...Object.keys(origins)].some(readMark)
}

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
  const domains = await getLocalDomainCandidates()
  changeSessions((record) => {
    if (wasAlwaysInWebView(record, origin)) return { isInWebView }

    const { origins, elsewhere } = record
    const known = Object.keys({ ...(isRecord(elsewhere) && elsewhere), ...origins })
    const left = [origin, ...domains.map(({ value }) => value), ...known].map((address) => [address, 'left'])
    return {
      isInWebView,
      elsewhere: origins,
      origins: Object.fromEntries(left),
      seenIn: undefined,
      loginSentAt: undefined,
    }
  })
}
