import { useGraphqlClient } from '@/api/connection/apiClients'
import { useCoreApi } from '@/api/connection/useCoreApi'
import { getRootSettings } from '@/api/operations/system/system'
import { sleep } from '@/kernel/async/sleep'
import type { AppRouter } from '@/routing/AppRouter'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { AppDiagnosticsMark, useDiagnosticsMeasure } from './diagnosticsMeasure'

// The pauses let the requests of one step die down before the next is timed.
const PAGE_PAUSE = 3000
const REQUEST_PAUSE = 2000

const TIMED_PAGES = [
  [AppDiagnosticsMark.LIVE_OPEN, RouteName.SPORTLINE_LIVE_EVENTS],
  [AppDiagnosticsMark.EGS_OPEN, CasinoRouteName.CASINO_LOBBY],
] as const

/** Opens the key pages and calls both APIs. `finish` is told the mark of each step as soon as it ends. */
export async function runDiagnosticsSteps(router: AppRouter, finish: (mark: AppDiagnosticsMark) => void) {
  const { markStart } = useDiagnosticsMeasure()
  const client = useGraphqlClient()

  async function time(mark: AppDiagnosticsMark, step: () => Promise<unknown>) {
    markStart(mark)
    await step()
    finish(mark)
  }

  await router.push({ name: RouteName.HOME })
  for (const [mark, name] of TIMED_PAGES) {
    if (!router.hasRoute(name)) continue
    await sleep(PAGE_PAUSE)
    await time(mark, () => router.push({ name }))
  }
  await time(AppDiagnosticsMark.API_CALL, useCoreApi().syncServerTime)

  await sleep(REQUEST_PAUSE)
  // The timed request must neither wait for its batch nor share it.
  void client?.flush()
  await time(AppDiagnosticsMark.API_PROXY_CALL, () => {
    const request = getRootSettings(client, { options: {} }, { silent: true })
    void client?.flush()
    return request
  })
}
