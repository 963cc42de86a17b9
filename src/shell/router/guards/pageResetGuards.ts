import type { RouteLocationNormalized } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import { useNavigationBackButtonStore } from '@/stores/navigation/useNavigationBackButtonStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { onNavigationFailed } from './onNavigationFailed'

/** Tells the connection-lost snack bar which address its retry should open, and when the page that it is about is left. */
export function createSnackBarNavigationGuard(router: AppRouter): void {
  const snackbars = useSnackbarsStore()
  const forget = () => snackbars.setConnectionLostRoute('')

  router.beforeEach((to) => snackbars.setConnectionLostRoute(to.fullPath))
  router.afterEach((to, from, failure) => {
    if (failure) return
    forget()
    // Code that the page before has failed to load.
    if (to.path !== from.path) snackbars.dropConnectionError((error) => !error)
  })
  onNavigationFailed(router, forget)
}

export function createThemeNavigationGuard(router: AppRouter): void {
  const themeStore = useThemeStore()
  const applyThemeOf = ({ meta }: RouteLocationNormalized) => {
    themeStore.setCustomTheme({ reason: 'route', value: meta.theme })
  }

  router.beforeEach(applyThemeOf)
  // The page that stays must not be left in the theme of one that never opened.
  onNavigationFailed(router, () => applyThemeOf(router.currentRoute.value))
}

/** A page that wants the header's back button asks for it again. */
export function createHeaderBackButtonNavigationGuard(router: AppRouter): void {
  const { setNavigationBackLocationGetter, getNavigationBackLocationGetter } = useNavigationBackButtonStore()
  let ofShownPage = getNavigationBackLocationGetter()

  router.beforeEach(() => setNavigationBackLocationGetter(null))
  router.afterEach((_to, _from, failure) => {
    if (!failure) ofShownPage = getNavigationBackLocationGetter()
  })
  onNavigationFailed(router, () => setNavigationBackLocationGetter(ofShownPage))
}
