import { createPinia } from 'pinia'
import { createApp, h } from 'vue'
import { createRouter, createWebHashHistory, RouterView } from 'vue-router'
import '@/assets/styles/main.css'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { runEarlyInitialization } from '@/start/runEarlyInitialization'
import { setupDi } from '@/stores/boot/setupDi'
import { loadIcons } from '@/ui-kit/icons/loadIcons'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import FormsPage from './FormsPage.vue'

const router = createRouter({ history: createWebHashHistory(), routes: [{ path: '/:section?', component: FormsPage }] })
const app = createApp(() => h(RouterView))

await runEarlyInitialization()
setupDi(app)
app.use(createPinia()).use(router)
await feedBootAnswers()
useEventsBus().initialize()
void loadIcons()
app.mount('#app')
