import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { onAppResume } from '@/native/appLifecycle'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { REFRESHED_AFTER_LOGIN } from '@/stores/i18n/locales'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The answer is true once, in the run that follows a reload that a login made. */
function createPostLoginReloadConsumer(): () => boolean {
  const storage = useLocalStorageManager()
  let isPending = Boolean(storage.getItem(REFRESHED_AFTER_LOGIN))
  storage.removeItem(REFRESHED_AFTER_LOGIN)

  return () => {
    const wasPending = isPending
    isPending = false
    return wasPending
  }
}

export const useNativeAppStore = defineStore('native-app', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const forceSyncStateAll = useForceSyncStateAll()

  const isFlowLoginEnabled = computed(
    () => !isLoggedIn.value && Boolean(siteConfig.isFlowLoginEnabled) && isRouteRegistered(RouteName.FLOW_LOGIN),
  )
  /** The screens of the first launch, in order. */
  const onboardingRoutes = computed<RouteName[]>(() => (isFlowLoginEnabled.value ? [RouteName.FLOW_LOGIN] : []))

  // Timers stand still while the app is in the background.
  onAppResume(() => void forceSyncStateAll())

  return { isFlowLoginEnabled, onboardingRoutes, consumePostLoginReload: createPostLoginReloadConsumer() }
})
