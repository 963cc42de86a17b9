/*
 * Handles an application that could not start: the error is reported first, then the broken
 * application is removed, and a small one with a fitting error screen is mounted instead. Each of
 * these steps is guarded on its own, so that a failed report or unmount does not keep the screen
 * from appearing.
 */
import { createPinia } from 'pinia'
import { type App, type Component, createApp } from 'vue'
import { safeAsyncCall, safeCall } from '@/kernel/async/safeCall'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { Json } from '@/kernel/json/Json'
import { hideSplashscreen } from '@/native/screen/hideSplashscreen'
import { configureUiAppEssentials } from '@/shell/start/plugins/configureUiApp'
import { setupDi } from '@/stores/boot/setupDi'
import { configureTestLocators } from '@/ui-kit/directives/automationSwitch'
import { loadIcons } from '@/ui-kit/icons/loadIcons'
import { getErrorAppComponentByError } from './getErrorAppComponentByError'
import SimpleApp from './SimpleApp.vue'

async function report(thrown: unknown): Promise<void> {
  const error = toAbstractError(thrown)
  // While prerendering, the error goes to the console as JSON and is not logged any further.
  if (isPrerendering()) {
    console.error('Error JSON', Json.stringify(error.getSerializable()))
  } else if (getNativeAppConfig().doLogStartAppError) {
    const { logStartAppError } = await import('./logStartAppError')
    await logStartAppError(error)
  }
}

/** An application of one error screen, with fresh stores and no router. */
function createSimpleApp(screen: Component): App {
  const app = createApp(SimpleApp, { screen })
  setupDi(app)
  app.use(createPinia())
  configureTestLocators(app)
  return configureUiAppEssentials(app)
}

/** Puts an error screen in the place of the application that failed to start. Never rejects. */
export async function handleStartAppError(app: App, error: unknown): Promise<void> {
  await safeAsyncCall(() => report(error))
  // Vue sets the container when an application is mounted; one that failed before that has nothing
  // to unmount.
  safeCall(() => app._container && app.unmount())
  safeCall(() => {
    // Not awaited, so the screen does not wait for its icons.
    void loadIcons()
    createSimpleApp(getErrorAppComponentByError(error)).mount('#app')
    document.body.classList.add('disable-scroll')
    hideSplashscreen()
  })
}
