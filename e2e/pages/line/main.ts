/*
 * Starts the application with its own router and stores, but shows one sample page at the
 * addresses added here. Early initialization is awaited first; then dependencies, Pinia, the boot
 * answers and the theme are put in place, and mounting comes last.
 */
import '@/assets/styles/main.css'
import { createPinia } from 'pinia'
import { createApp, h } from 'vue'
import { RouterView } from 'vue-router'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { provideAppRouter } from '@/routing/useAppRouter'
import { createAppRouter } from '@/shell/router/createAppRouter'
import { runEarlyInitialization } from '@/start/runEarlyInitialization'
import { setupDi } from '@/stores/boot/setupDi'
import { createStoreThemeGetter, ThemePlugin } from '@/stores/theme/ThemePlugin'
import { loadIcons } from '@/ui-kit/icons/loadIcons'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { getLineAddresses } from '@testing/line/linePaths'
import LinePage from './LinePage.vue'

const app = createApp(() => h(RouterView))

await runEarlyInitialization()
setupDi(app)
app.use(createPinia())
await feedBootAnswers()
app.use(ThemePlugin, createStoreThemeGetter())

// Links work, but every one of them leads to this same page.
const router = createAppRouter()
for (const address of [
  ...getLineAddresses(router),
  { name: RouteName.LOGIN, path: '/login' },
  { name: RouteName.HOME, path: '/:section?' },
]) {
  router.addDefaultRoute({ ...address, component: async () => LinePage })
}
// The routes have to be added by now: installing the router starts the first navigation, and an
// address added later would not match yet.
provideAppRouter(app.use(router), router)

useEventsBus().initialize()
void loadIcons()
app.mount('#app')
