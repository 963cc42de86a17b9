import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { isSamePlainObject } from '@/kernel/values/equality'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useSyncState } from '@/stores/sync/useSyncState'
import { fetchNavigationConfig, fetchPromotionCategoriesConfig } from './fetchNavigationConfig'
import { NavigationGroup } from './NavigationGroup'
import type { NavigationConfig } from './navigationItem'

/** The menus as the server sent them. Screens read them through `useNavigationItemsStore`. */
export const useNavigationStore = defineStore('navigation', () => {
  const navigationConfig = shallowRef<NavigationConfig>({})
  const unlessOvertaken = createOvertakingGuard()
  const unlessCategoriesOvertaken = createOvertakingGuard()
  const unlessLoggedOut = useUnlessLoggedOut()

  function handleDefaultNavigationConfig(config: NavigationConfig) {
    // Most refreshes bring nothing new, and must not redraw every menu.
    if (!isSamePlainObject(config, navigationConfig.value)) navigationConfig.value = config
  }

  async function updateDefaultNavigationConfig(silent = false) {
    // A late answer from before a login would bring the guest's menus back.
    const config = await unlessOvertaken(fetchNavigationConfig(silent))
    if (config) handleDefaultNavigationConfig(config)
  }

  async function fetchPromotionsNavigationConfig(silent = false) {
    const group = NavigationGroup.PROMOTION_CATEGORIES_NAVIGATION
    // They list the promotions that the customer has joined.
    const config = await unlessLoggedOut(unlessCategoriesOvertaken(fetchPromotionCategoriesConfig(silent)))
    const categories = config?.[group]
    if (categories !== undefined) handleDefaultNavigationConfig({ ...navigationConfig.value, [group]: categories })
  }

  useSyncState(updateDefaultNavigationConfig, 'navigation')

  return {
    navigationConfig,
    handleDefaultNavigationConfig,
    updateDefaultNavigationConfig,
    fetchPromotionsNavigationConfig,
  }
})
