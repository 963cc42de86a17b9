import { config as mountDefaults } from '@vue/test-utils'
import { createPinia, disposePinia, setActivePinia } from 'pinia'
import { expect, onTestFinished, vi } from 'vitest'
import { createApp } from 'vue'
import { useGraphqlClient, useRestClient } from '@/api/connection/apiClients'
import { loadFormChecks } from '@/forms/validation/formChecks'
import { setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { registerEnvironmentProviders } from '@/kernel/environment/registerEnvironmentProviders'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { installStandIns } from '@/platform/browser/installStandIns'
import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { createGraphqlClient, createRestClient } from '@/stores/boot/createApiClients'
import type { Subject } from '@backend/core/defineSubject'
import { startBackend } from '@backend/startBackend'
import { installCookieJar } from './installCookieJar'
import { loadStartupRecord } from './loadStartupRecord'
import { settled } from './settled'
import { trackTimers } from './trackTimers'

export interface AppSetUp {
  /** Gives the page a session on the server: the demo customer's, or that of a username. No store is told. */
  session?: true | string
  /** Fake plugins of the shell; the rest keep their browser stand-ins. */
  plugins?: SuppliedPlugins
  /** Packaging settings (MIRK_…) of the start-up record. */
  startupSettings?: Record<string, string>
  extraSubjects?: Subject[]
  /** Runs after a switch of origin. Without it the customer has no session there. */
  refreshSession?: () => Promise<unknown>
  /** Problems of the back end that this test causes on purpose. Any other fails it. */
  allowProblems?: RegExp[]
}

/**
 * A fresh application for one test: empty storage, real stores and singletons, and the real clients against a back end
 * of its own. Components that the test mounts belong to it. Call it in a test or in `beforeEach`; it cleans up itself.
 */
export async function setUpApp(setUp: AppSetUp = {}) {
  const { session, plugins, startupSettings, extraSubjects, refreshSession, allowProblems } = setUp
  // As after the first focus in any form; from then on forms answer at once.
  await loadFormChecks()
  const backend = await startBackend({ extraSubjects })
  const cookies = installCookieJar()
  const endTimers = trackTimers()
  if (session) {
    const { name, value } = backend.createSession(session === true ? undefined : session)
    cookies.set(name, value)
  }

  localStorage.clear()
  sessionStorage.clear()
  const app = createApp({})
  const pinia = createPinia()
  provideAppScope(app.use(pinia), createAppScope())
  setActivePinia(pinia)
  mountDefaults.global.plugins.push(pinia)

  backend.patchStartupSettings(startupSettings ?? {})
  vi.stubGlobal('NativeApp', {})
  await loadStartupRecord(backend.origin)
  setNativeAppOrigin(backend.origin)
  vi.stubGlobal('NativePlugins', plugins)
  installStandIns()
  registerEnvironmentProviders()

  const restClient = useRestClient(createRestClient)
  const graphqlClient = useGraphqlClient(() => createGraphqlClient({ refreshSession }))

  onTestFinished(async () => {
    mountDefaults.global.plugins = mountDefaults.global.plugins.filter((plugin) => plugin !== pinia)
    disposePinia(pinia)
    vi.useRealTimers()
    // What is still under way must end now, or its failure would land in the next test.
    backend.clearFaults()
    await settled()
    endTimers()

    const problems = backend.problems().filter((problem) => !allowProblems?.some((pattern) => pattern.test(problem)))
    await backend.close()
    expect(problems).toEqual([])
  })

  return { backend, app, pinia, graphqlClient, restClient }
}
