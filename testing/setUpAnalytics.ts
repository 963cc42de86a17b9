import { vi } from 'vitest'
import { AnalyticsPlugin } from '@/analytics/AnalyticsPlugin'
import { analyticsRouterHooks } from '@/analytics/analyticsRouterHooks'
import { getYMInstance } from '@/analytics/counters/YandexService'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { isRecord } from '@/kernel/guards/guards'
import { setSensitiveAnalyticsPaths } from '@/kernel/url/analyticsMasking'
import { initLogger } from '@/stores/boot/initLogger'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { feedBootAnswers } from './feedBootAnswers'
import { loadStartupRecord } from './loadStartupRecord'
import { type AppSetUp, setUpApp } from './setUpApp'
import { blankPage, setUpRouter } from './routing/setUpRouter'

type Backend = Awaited<ReturnType<typeof setUpApp>>['backend']

interface AnalyticsSetUp extends AppSetUp {
  /** Runs before the start-up record and the site configuration are read. */
  prepare?(backend: Backend): void
  /** The address that the application starts on. */
  address?: string
}

const SECRET_PATH = '/pwdreset/:uid?/:email?'

/** An application with the analytics plugin, the remote log, and a router with a few pages, one of them secret. */
export async function setUpAnalytics({ prepare, address = '/#/', ...options }: AnalyticsSetUp = {}) {
  // The start query is read as the environment is set up.
  location.hash = address.slice(1)
  const { backend, app, graphqlClient } = await setUpApp(options)
  prepare?.(backend)
  await loadStartupRecord(backend.origin)
  setNativeAppOrigin(backend.origin)
  for (const name of ['dataLayer', 'ym', 'yandex_metrika_callbacks2']) vi.stubGlobal(name, undefined)

  await feedBootAnswers()
  initLogger()
  app.use(AnalyticsPlugin)
  useEventsBus().initialize()
  setSensitiveAnalyticsPaths([SECRET_PATH])

  const pages = {
    [RouteName.LOGIN]: '/login',
    [RouteName.SPORT_EVENT_DETAILS]: '/event/:sportId+',
    [RouteName.ERROR_SERVICE_UNAVAILABLE_503]: '/503',
    [RouteName.CUSTOMER_TRANSACTIONS_HISTORY]: '/history',
    [RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS]: '/history/details',
  }
  const router = await setUpRouter(
    app,
    (router) => {
      for (const [name, path] of Object.entries(pages)) router.addRoute({ name, path, component: blankPage })
      router.addRoute({ name: 'secret', path: SECRET_PATH, meta: { hasSecretInPath: true }, component: blankPage })
    },
    { history: [address], hooks: { onPageReached: analyticsRouterHooks.onPageReached } },
  )
  return { backend, router, graphqlClient }
}

/** The data layer's entries of one event. */
export function dataLayerEntries(event: string): Record<string, unknown>[] {
  const entries: unknown[] = globalThis.dataLayer ?? []
  return entries.filter(isRecord).filter((entry) => entry.event === event)
}

/** The parameters with which a goal waits for the web counter. */
export function queuedGoals(goal: string): Record<string, unknown>[] {
  return getYMInstance()
    .getEvents()
    .flatMap(({ eventName, parameters }) => (eventName === goal ? [parameters] : []))
}
