import { ErrorHandlerType, MetricsType } from '@/api/enums/settings'
import type { Routes } from '@backend/core/defineSubject'
import { remember } from '@backend/core/journal'
import { defineState, type World } from '@backend/core/world'
import { useSiteConfigPatches } from '@backend/system/siteConfigPatch'
import { useStartupOverrides } from '@backend/system/startupRecord'

export const COUNTER_ID = 424242
export const CONTAINER_ID = 'LOCAL-1'

/** Says that it is ready, and leaves the commands in `ym.a`, where a test can read them. */
const COUNTER_SCRIPT = '(window.yandex_metrika_callbacks2 || []).splice(0).forEach(function (ready) { ready() })'
const TAG_MANAGER_SCRIPT = '// The local container has no tags. Its entries stay in window.dataLayer.'
const SCRIPT_HEADERS = { 'content-type': 'text/javascript' }

const useReceived = defineState(() => ({
  crashReports: [] as Record<string, unknown>[],
  reportedDomains: [] as string[],
}))

/** An envelope is a header line, then a header line and a body line for each item. */
function readEnvelopeEvents(envelope: string): Record<string, unknown>[] {
  const [, ...lines] = envelope
    .trim()
    .split('\n')
    .map((line) => JSON.parse(line))
  return lines.filter((_line, index) => index % 2 === 1 && lines[index - 1].type === 'event')
}

/** The counters, the crash service and the telemetry hosts. All are off until a control switches them on. */
export function addOutsideServiceRoutes(app: Routes): void {
  app.get('/outside/counter.js', (c) => c.body(COUNTER_SCRIPT, 200, SCRIPT_HEADERS))
  app.get('/outside/tag-manager.js', (c) => c.body(TAG_MANAGER_SCRIPT, 200, SCRIPT_HEADERS))

  app.post('/api/:project/envelope/', async (c) => {
    for (const event of readEnvelopeEvents(await c.req.text())) remember(useReceived(c.var.call).crashReports, event)
    return c.json({})
  })
  app.post('/api/:project/store/', async (c) => {
    remember(useReceived(c.var.call).crashReports, await c.req.json())
    return c.json({})
  })

  // The log hosts speak the batch protocol, so their records show among the inputs of doSaveLog.
  app.post('/outside/log/:host/api-1', async (c) =>
    app.request(`${c.var.call.origin}/api-1`, { method: 'POST', body: await c.req.text() }, c.env),
  )
  app.post('/outside/domain-report/:host', async (c) => {
    remember(useReceived(c.var.call).reportedDomains, (await c.req.json()).domainName)
    return c.json({})
  })
}

/** Each switch counts from the next load of the page. */
export const outsideServiceControls = {
  enableCounters(world: World, counters: ('web-counter' | 'tag-manager')[] = ['web-counter', 'tag-manager']) {
    const tools = {
      'web-counter': { type: MetricsType.YANDEX, setup: { counterId: String(COUNTER_ID) } },
      'tag-manager': { type: MetricsType.GOOGLE_ANALYTICS, setup: { counterId: CONTAINER_ID } },
    }
    useSiteConfigPatches(world).push({ metricsTools: { metricsToolsData: counters.map((name) => tools[name]) } })
    Object.assign(useStartupOverrides(world), {
      MIRK_COUNTER_SCRIPT_URL: `${world.origins.second}/outside/counter.js`,
      MIRK_TAG_MANAGER_URL: `${world.origins.second}/outside/tag-manager.js`,
    })
  },

  enableCrashReporting(world: World) {
    useSiteConfigPatches(world).push({
      errorHandler: { settings: { enabled: true, errorHandlerType: ErrorHandlerType.SENTRY } },
    })
    Object.assign(useStartupOverrides(world), {
      MIRK_SENTRY_ORIGIN: world.origins.second,
      MIRK_SENTRY_PROJECT_ID: '1',
      MIRK_SENTRY_PUBLIC_KEY: '0'.repeat(32),
    })
  },

  enableDomainTelemetry(world: World) {
    Object.assign(useStartupOverrides(world), {
      MIRK_TELEMETRY_LOG_ORIGIN: `${world.origins.first}/outside/log/#`,
      MIRK_DOMAIN_REPORT_URL: `${world.origins.first}/outside/domain-report/#`,
    })
  },

  /** The events of the SDK's envelopes, and those posted raw. */
  crashReports: (world: World) => [...useReceived(world).crashReports],
  reportedDomains: (world: World) => [...useReceived(world).reportedDomains],
}
