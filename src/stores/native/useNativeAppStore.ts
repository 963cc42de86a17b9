import { defineStore } from 'pinia'
import { computed } from 'vue'
import { ApiTheme } from '@/api/enums/settings'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { onAppResume } from '@/native/appLifecycle'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { REFRESHED_AFTER_LOGIN } from '@/stores/i18n/locales'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { usePushNotificationsStore } from './usePushNotificationsStore'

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
  const push = usePushNotificationsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const forceSyncStateAll = useForceSyncStateAll()

  const isFlowLoginEnabled = computed(
    () => !isLoggedIn.value && Boolean(siteConfig.isFlowLoginEnabled) && isRouteRegistered(RouteName.FLOW_LOGIN),
  )
  /** The screens of the first launch in its first version, in order. */
  const onboardingRoutes = computed(() => {
    const asksForPush = siteConfig.pushNotificationsBlock?.isStartOnboardingEnabled
    const names: RouteName[] = []
    if (siteConfig.isStartScreenBonusEnabled) names.push(RouteName.START_SCREEN_BONUS)
    if (siteConfig.themes?.some(({ id }) => id === ApiTheme.AUTO)) names.push(RouteName.THEME_SELECT_PAGE)
    if (asksForPush && push.isSupported && !push.isAllowed) names.push(RouteName.PUSH_NOTIFICATIONS_ONBOARDING)
    if (isFlowLoginEnabled.value) names.push(RouteName.FLOW_LOGIN)
    return names
  })

  // Timers stand still while the app is in the background.
  onAppResume(() => void forceSyncStateAll())

  return {
    isFlowLoginEnabled,
    onboardingRoutes,
    /** The first launch shows the welcome page in place of those screens. */
    isWelcomeOnboardingEnabled: computed(() => Boolean(siteConfig.onboardingBlock?.onboardingV2Status)),
    consumePostLoginReload: createPostLoginReloadConsumer(),
  }
})
