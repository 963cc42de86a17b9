/*
 * Boots an application against the local back end, mounts the real login page and returns handles
 * to drive it. The order matters: `prepare` changes the back end before the boot answers are
 * fetched, and the routes exist before the page is mounted. The returned `submit` fills in the
 * form, sends it and waits for the outcome, so a test can check the stores or the router straight
 * afterwards.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, vi } from 'vitest'
import { LoginModule } from '@/auth/login/LoginModule'
import LoginRoutePage from '@/auth/login/page/LoginRoutePage.vue'
import { useLoginStore } from '@/auth/login/useLoginStore'
import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { useMockedTheme } from '@testing/useMockedTheme'

interface LoginPageSetUp {
  plugins?: SuppliedPlugins
  /** Runs before the boot answers are read. */
  prepare?(backend: Backend): unknown
}

/** Mounts the login page with its form shown. The pages of the further steps are blank. */
export async function setUpLoginPage({ plugins, prepare }: LoginPageSetUp = {}) {
  vi.stubGlobal('dataLayer', [])
  const { backend, app } = await setUpApp({ plugins })
  await prepare?.(backend)
  await feedBootAnswers()
  useMockedTheme()
  const router = await setUpRouter(app, (routes) => {
    new LoginModule().addRoutes(routes)
    // A login can lead to these pages, and without a route of that name the router would throw on
    // the navigation.
    for (const name of [RouteName.PIN_CODE, RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN, RouteName.REGISTRATION]) {
      routes.addDefaultRoute({ name, path: `/${name}`, component: blankPage })
    }
  })

  const page = mount(LoginRoutePage, { attachTo: document.body })
  onTestFinished(() => void (page.exists() && page.unmount()))
  // The form is not there right after mounting, so the set-up retries until it is; `field` would
  // throw before that.
  await eventually(() => expect(page.find('form').exists()).toBe(true))

  // Looks the input up at each call, so it also finds one that was rendered again.
  const field = (name: string) => page.get<HTMLInputElement>(`input[name="${name}"]`)
  const isPending = () => page.find('form[aria-busy]').exists()
  const auth = useAuthStore()

  return {
    backend,
    router,
    page,
    field,
    auth,
    store: useLoginStore(),
    dialogs: useDialogsStore(),
    /** Ends when the visitor is logged in, or the form is free again. */
    async submit(typed: { login?: string; password?: string } = {}) {
      // Fields left out of `typed` keep what they hold, so a second call can correct just the
      // password.
      for (const [name, text] of Object.entries(typed)) await field(name).setValue(text)
      await page.get('form').trigger('submit')
      // Either condition is enough: a successful login ends the wait even if the form still shows
      // as busy, and a refused one ends it once the form is free.
      await eventually(() => expect(auth.isLoggedIn || !isPending()).toBe(true))
    },
  }
}
