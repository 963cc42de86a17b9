import primaryTranslationKeys from 'virtual:start-text-keys'
import { setApiClientsCustomHeaders, useGraphqlClient, useRestClient } from '@/api/connection/apiClients'
import type { ApplicationGraphqlClient } from '@/api/connection/ApplicationGraphqlClient'
import { fetchSiteConfigSettings } from '@/api/connection/fetchSiteConfigSettings'
import { useCoreApi } from '@/api/connection/useCoreApi'
import { languageHeaderName } from '@/api/http/headers'
import { isAdvancedHttpRequestsEnabled, settleTransport } from '@/api/http/nativeTransport'
import { getApiSettings } from '@/api/operations/system/system'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { ServerDate } from '@/kernel/time/ServerDate'
import { noop } from '@/kernel/values/functions'
import { isFirstAppLaunch } from '@/native/identity/firstLaunch'
import { endOwedSession } from '@/native/sessions/endOwedSessions'
import { changeSessions, readSessions } from '@/native/sessions/sessions'
import { fetchRoutingConfigs } from '@/routing/routeConfigs'
import { useCookies } from '@/stores/cookies/useCookies'
import { loadBootTranslations } from '@/stores/i18n/fetchTranslations'
import { getStoredLocale } from '@/stores/i18n/locales'
import { fetchNavigationConfig } from '@/stores/navigation/fetchNavigationConfig'
import { fetchRootSettings } from '@/stores/root/doRootSettingsRequest'
import { askAhead } from './askAhead'
import { createGraphqlClient, createRestClient } from './createApiClients'

/** The stores take the answers when the last has come. On a slow network this one would then be many seconds old. */
async function setClock(): Promise<number> {
  const { syncServerTime } = useCoreApi()
  // A lost answer is asked for once more, as the query client does with all others.
  const timestamp = await syncServerTime().catch(syncServerTime)
  ServerDate.setServerTime(timestamp)
  return timestamp
}

function startRequests(client: ApplicationGraphqlClient) {
  return {
    root: fetchRootSettings(),
    api: getApiSettings(client, {}, { silent: true }),
    siteConfig: fetchSiteConfigSettings(),
    routing: fetchRoutingConfigs(),
    navigation: fetchNavigationConfig(),
    i18n: loadBootTranslations(primaryTranslationKeys),
    serverTime: setClock(),
    cookies: useCookies().getAll(),
  }
}

/** The start-up answers, each still a promise that may fail by itself. */
export type BootPrefetch = ReturnType<typeof startRequests>

const producerKey = defineScoped('boot/prefetch-producer', (): { producer?: Promise<BootPrefetch> } => ({}))

async function produce(client: ApplicationGraphqlClient): Promise<BootPrefetch> {
  // The server keeps the chosen language in the session, which a restart or a new origin may have ended.
  setApiClientsCustomHeaders({ [languageHeaderName]: getStoredLocale() })
  // The shell's client and the web view each have cookies of their own, and so sessions.
  const isInWebView = !(await isAdvancedHttpRequestsEnabled())
  if (isInWebView !== Boolean(readSessions().isInWebView)) {
    const { changeCookieJar } = await import('@/native/sessions/changeCookieJar')
    await changeCookieJar(client.getOrigin(), isInWebView)
  }
  settleTransport()
  // A new phone has no record of sessions either, but has lost none.
  if (readSessions().hasGaps) {
    void isFirstAppLaunch().then((isFirst) => isFirst && changeSessions(() => ({ hasGaps: false })))
  }
  await endOwedSession()
  const requests = startRequests(client)
  // The start meets a failure when it awaits that answer; until then it must not count as unhandled.
  for (const request of Object.values(requests)) request.catch(noop)
  const flushed = client.flush({ inParallel: true })
  // Behind the start-up requests, which the page cannot do without.
  void client
    .whenAllSentMutationsProcessed()
    .then(() => askAhead(client))
    .catch(console.warn)
  await flushed
  return requests
}

/** After a failed start: asks another origin for the same answers, and rejects unless all of them come. */
export async function askForStart(origin: string): Promise<void> {
  const client = useGraphqlClient(createGraphqlClient)
  client.setOrigin(origin)
  const answers = Object.values(startRequests(client))
  void client.flush({ inParallel: true })
  await Promise.all<unknown>(answers)
}

/** Makes the two API clients and sends the start-up requests together, once. It needs no store. */
export function bootPrefetch(): Promise<BootPrefetch> {
  useRestClient(createRestClient)
  // Loaded on demand: the requests must leave before the stores have been loaded.
  const refreshSession = () => import('./updateSession').then(({ updateSession }) => updateSession())
  const client = useGraphqlClient(() => createGraphqlClient({ refreshSession }))
  return (useScoped(producerKey).producer ??= produce(client))
}
