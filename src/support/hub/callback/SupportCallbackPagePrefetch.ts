/*
 * Decides whether the callback page may open. A visitor who is not logged in goes to the login
 * page, with the wanted address kept in the state; a customer gets the page only while callbacks
 * are enabled and the hotline is active, and otherwise the not-found page.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCmsStore } from '@/support/cms/useCmsStore'
import { CALLBACK_CMS_KEY, useSupportCallbackStore } from './useSupportCallbackStore'
import { useSupportSettings } from '@/support/hub/useSupportSettings'

export default class SupportCallbackPagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    if (!useIsLoggedIn().isLoggedIn.value) return { name: RouteName.LOGIN, state: { toRoute: to.fullPath } }

    const store = useSupportCallbackStore()
    // Not awaited, so the navigation waits only for the hotline answer that the check below reads.
    useGraphqlClient()?.preload(() => [useCmsStore().fetchCmsContentTranslation({ key: CALLBACK_CMS_KEY })])
    await store.fetchCallback()
    return (
      (useSupportSettings().isCallbackEnabled.value && store.isHotlineActive) || { name: RouteName.ERROR_NOT_FOUND_404 }
    )
  }
}
