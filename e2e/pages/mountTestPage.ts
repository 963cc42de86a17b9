/*
 * Boots a small application around one page component. Early initialization finishes before the
 * dependencies and stores are set up, and the boot answers are fed before mounting, so the page
 * first renders with them in place. Icons load alongside.
 */
import { createPinia } from 'pinia'
import { createApp, h, type Component } from 'vue'
import { createRouter, createWebHashHistory, RouterView } from 'vue-router'
import '@/assets/styles/main.css'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { runEarlyInitialization } from '@/start/runEarlyInitialization'
import { setupDi } from '@/stores/boot/setupDi'
import { loadIcons } from '@/ui-kit/icons/loadIcons'
import { feedBootAnswers } from '@testing/feedBootAnswers'

/** Starts the stores as the application does, and shows the page in place of the shell. */
export async function mountTestPage(page: Component): Promise<void> {
  // The section is optional: "#/text-fields" gives the page the parameter "text-fields", and "#/"
  // gives it none.
  const router = createRouter({ history: createWebHashHistory(), routes: [{ path: '/:section?', component: page }] })
  const app = createApp(() => h(RouterView))

  await runEarlyInitialization()
  setupDi(app)
  app.use(createPinia()).use(router)
  await feedBootAnswers()
  useEventsBus().initialize()
  void loadIcons()
  app.mount('#app')
}
