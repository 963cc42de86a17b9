import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { loadBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { noop } from '@/kernel/values/functions'
import { runEarlyInitialization } from './runEarlyInitialization'
import { warmUp } from './warmUp'

/** The two parts of the application that may run only once the API origin is settled. */
export interface ApplicationLoaders<Prefetch> {
  loadBootPrefetch(): Promise<{ bootPrefetch(): Promise<Prefetch> }>
  loadMain(): Promise<{ startApp(options: { prefetchProducer: Promise<Prefetch> }): Promise<unknown> }>
}

export async function bootstrapApplication<Prefetch>(loaders: ApplicationLoaders<Prefetch>): Promise<void> {
  /** What does not load is asked for, and missed, again below. */
  function loadAhead(): void {
    loaders.loadBootPrefetch().catch(noop)
    loaders.loadMain().then(() => requestIdleCallback(warmUp), noop)
  }

  try {
    // Whatever fails from here on is told in the customer's language.
    const textsLoaded = loadBootstrapTranslations()
    const initialized = runEarlyInitialization({ failurePage: __startFailure, onProbing: loadAhead })
    await initialized.finally(() => textsLoaded)

    // Not awaited: the boot requests travel while the large main module loads.
    const prefetchProducer = loaders.loadBootPrefetch().then((module) => module.bootPrefetch())
    // `startApp` meets a failure when it awaits this; until then it must not count as unhandled.
    prefetchProducer.catch(noop)

    const { startApp } = await loaders.loadMain()
    // `startApp` has shown an error screen of its own by the time it rejects.
    await startApp({ prefetchProducer }).catch(console.error)
  } catch (error) {
    console.error(error)
    __startFailure.show()
  }
}
