/*
 * Decides whether a visitor may open a page, by developer address, by role and by the site's
 * configuration. Each guard returns `undefined` to let the navigation go on, or a redirect built
 * by `router.next`, which also keeps the router's flags right. Login state and configuration are
 * read at each navigation, so a change counts from the next one.
 */
import type { RouteLocationNormalized } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import { getSiteConfigKeysForRoute } from '@/routing/records/siteConfigProtection'
import { isRouteAllowed } from '@/routing/routePredicates'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useIsDevIP } from '@/stores/root/useIsDevIP'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function createDevtoolsNavigationGuard(router: AppRouter): void {
  const { isDevIP } = useIsDevIP()

  router.beforeEach(({ name }) => {
    const isDeveloperPage = name === RouteName.DEVTOOLS || name === RouteName.TEST_TOKENS
    return isDeveloperPage && !isDevIP.value ? router.next({ name: RouteName.ERROR_NOT_FOUND_404 }) : undefined
  })
}

/** For a customer who has followed a link that restores a password. */
function showLinkForGuests() {
  const { $t } = useI18n()
  const options = { title: $t('TOVU_LINK_FOR_GUESTS_TITLE'), confirmMessage: $t('TOVU_LINK_FOR_GUESTS') }
  useDialogs().showDialog({ presetName: PresetName.ALERT_WARNING, options })
}

export function createAccessRestrictionsNavigationGuard(router: AppRouter): void {
  const { isLoggedIn } = useIsLoggedIn()

  function checkRole(to: RouteLocationNormalized) {
    if (isRouteAllowed(to.meta.access, isLoggedIn.value)) return undefined
    // Replacing a stack of modal pages passes through entries that the visitor may no longer open.
    // It is no way for a guest to end on a customer's page, though.
    if (router.isModalReplaced() && (isLoggedIn.value || router.isPopStateDetected())) return undefined
    // The refused address travels in the history state, so it does not show in the address of the
    // login page.
    if (!isLoggedIn.value) return router.next({ name: RouteName.LOGIN, state: { toRoute: to.fullPath } })
    // Only logged-in visitors get this far, refused by a page whose role does not suit them. With
    // a secret in the path they are told why before they land on the home page.
    if (to.meta.hasSecretInPath) showLinkForGuests()
    return router.next({ name: RouteName.HOME })
  }

  router.beforeEach((to) => {
    if (!to.name) return router.next({ name: RouteName.ERROR_NOT_FOUND_404 })
    // Checked before the role, because this page is closed whether or not the visitor is logged
    // in.
    if (to.meta.access === CustomerRouteAccessRole.FORBIDDEN)
      return router.next({ name: RouteName.ERROR_FORBIDDEN_403 })
    return checkRole(to)
  })
  // The session may have ended while the page was loading.
  router.beforeResolve((to) => (isLoggedIn.value ? undefined : checkRole(to)))
}

export function createSiteConfigDependentNavigationGuard(router: AppRouter): void {
  const siteConfig = useSiteConfigStore()

  router.beforeEach(async ({ name }) => {
    const flags = getSiteConfigKeysForRoute(name)
    // Leaving here spares pages without required flags the wait for the configuration.
    if (!flags) return undefined
    await siteConfig.whenReady
    // One flag that is off is enough for the 404 page. The flags mean nothing before `whenReady`
    // has settled, hence the order.
    if (flags.every((flag) => siteConfig[flag])) return undefined
    return router.next({ name: RouteName.ERROR_NOT_FOUND_404, replace: true })
  })
}
