/*
 * Runs the real registration routes inside a mounted router view, with the local back end behind
 * them. The back end is prepared first, then the boot answers are read, the routes added and the
 * path opened, and only then is the view mounted. The set-up ends once the form has a currency, so
 * a test starts with a form that is ready to send. Errors that components let through are gathered
 * in a list instead of failing the mount.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, vi } from 'vitest'
import { h } from 'vue'
import { RouterView } from 'vue-router'
import { resolveAppsflyerCookies } from '@/analytics/attribution/appsflyer'
// Loaded ahead, so that compiling the page does not count against the first test's time.
import '@/auth/registration/flow/createRegistrationSender'
import '@/auth/registration/phone-check/RegistrationPhoneCheck.vue'
import '@/auth/registration/route/SimpleRegistrationRouteComponent.vue'
import { SimplifiedRegistrationModule } from '@/auth/registration/SimplifiedRegistrationModule'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { setupDi } from '@/stores/boot/setupDi'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { useMockedTheme } from '@testing/useMockedTheme'

interface RegistrationPageSetUp {
  path?: string
  /** Runs before the boot answers are read. */
  prepare?(backend: Backend): unknown
}

/** Mounts the registration with its main form shown. Captchas are solved by the phone's own. */
export async function setUpRegistrationPage({ path = '/registration', prepare }: RegistrationPageSetUp = {}) {
  vi.stubGlobal('dataLayer', [])
  const { backend, app } = await setUpApp({ plugins: { recaptcha: { verify: (_, pass) => pass('solved') } } })
  await prepare?.(backend)
  await feedBootAnswers()
  useMockedTheme()
  resolveAppsflyerCookies(false)
  const router = await setUpRouter(app, (routes) => {
    new SimplifiedRegistrationModule().addRoutes(routes)
    for (const name of [
      RouteName.HOME,
      RouteName.LOGIN,
      RouteName.PIN_CODE,
      RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN,
    ]) {
      // Home needs the path '/', while the others use their name, for example '/login'.
      routes.addDefaultRoute({ name, path: name === RouteName.HOME ? '/' : `/${name}`, component: blankPage })
    }
  })
  // Done before mounting, so that the view's first render already shows this path.
  await router.push(path)

  /** What would reach the application's error handler. */
  const escaped: unknown[] = []
  // `mount` makes an application of its own, which needs the plugin and the error handler passed
  // to it here.
  const global = {
    plugins: [setupDi],
    config: { errorHandler: (error: unknown) => void escaped.push(error) },
  }
  const page = mount(() => h(RouterView), { attachTo: document.body, global })
  onTestFinished(() => page.unmount())
  const store = useSimplifiedRegistrationStore()
  const field = (name: string) => page.get<HTMLInputElement>(`input[name="${name}"]`)
  // Reads the form's current output at each call, not a copy from the time of the set-up. It
  // throws while no VForm is rendered.
  const getFormData = () => page.getComponent({ name: 'VForm' }).vm.getCurrentOutput().formData
  // That throw is harmless here, since `eventually` retries on any error until the currency is
  // filled in.
  const waitForCurrency = () => eventually(() => expect(getFormData().CURRENCY_SELECT).toBeTruthy())
  await waitForCurrency()

  return {
    backend,
    router,
    page,
    store,
    field,
    escaped,
    getFormData,
    waitForCurrency,
    dialogs: useDialogsStore(),
    /** Ends when the form is free again. */
    async submit(typed: Record<string, string | boolean> = {}) {
      // Booleans are for checkboxes, texts for the other inputs; each value is awaited so that the
      // form has reacted before the next one.
      for (const [name, value] of Object.entries(typed)) await field(name).setValue(value)
      await page.get('form').trigger('submit')
      await eventually(() => expect(store.isFormPending).toBe(false))
    },
  }
}
