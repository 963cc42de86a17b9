import { sleep } from '@/kernel/async/sleep'
import { getEnvironmentRecord } from '@/kernel/environment/environmentRecord'
import { logger } from '@/kernel/logging/logger'

const CONTROL_TIMEOUT = 3000

async function waitForControl(container: ServiceWorkerContainer): Promise<boolean> {
  if (!container.controller) {
    const change = new Promise((resolve) => container.addEventListener('controllerchange', resolve, { once: true }))
    await Promise.race([change, sleep(CONTROL_TIMEOUT)])
  }
  return container.controller !== null
}

/**
 * Installs the service worker that can serve a development build. Only a feature build has one; it names the script
 * and the hash of its content. Never rejects: the reload that follows is worth trying in any case.
 */
export async function enableDevMode(): Promise<void> {
  const { IS_FEATURE_BUILD, SERVICE_WORKER_NAME, SERVICE_WORKER_HASH } = getEnvironmentRecord()
  if (!IS_FEATURE_BUILD) return

  const log = logger.createNamespace('service-worker')
  if (!navigator.serviceWorker) {
    log.warn('Service worker unavailable — cannot enter dev mode')
    return
  }
  try {
    await navigator.serviceWorker.register(`/${SERVICE_WORKER_NAME}?cache=${SERVICE_WORKER_HASH}`)
    await navigator.serviceWorker.ready
    const isInControl = await waitForControl(navigator.serviceWorker)
    if (!isInControl) log.warn('Service worker did not take control in time — dev mode may need a retry')
  } catch (error) {
    log.warn('Failed to register service worker for dev mode', error)
  }
}
