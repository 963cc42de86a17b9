/*
 * Assembles an object of handles for driving the running application from outside: signing in and
 * out, raising errors, navigating, switching the theme, scrolling and translating. Most calls pass
 * straight to a store or the router, while errors and scroll requests travel over the events bus.
 * Metadata is read through a getter, so a caller sees the values of that moment. The stores and
 * composables must be usable when the object is created, since several are resolved right then.
 */
import type { RouteParamsRaw } from 'vue-router'
import { useSeoMetaProperties } from '@/analytics/seo/useSeoMetaProperties'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import {
  ApiConnectionError,
  ApiRequestAbortedError,
  ApiServiceUnavailableError,
  ApiTechnicalError,
} from '@/api/errors/transportErrors'
import type { LoginInput } from '@/api/types/auth/login'
import { BusEvent, type BusEventPayloads } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { AppRouter } from '@/routing/AppRouter'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

type ScrollRequest = BusEventPayloads['QA_SCROLLBAR_SCROLL_TO']

function createCustomerInterface() {
  const auth = useAuthStore()
  return {
    getLogin: () => useCustomerDataStore().login,
    isLoggedIn: () => auth.isLoggedIn,
    login: (credentials: LoginInput) => useUserStore().auth(credentials),
    logout: () => useUserStore().signOut(),
    // Being async, it hands back a promise in every case, and an exception from the store becomes
    // a rejection.
    forgotSession: async () => auth.forgotSession(),
  }
}

function createErrorsInterface() {
  // The error is emitted, not thrown. It takes the same HANDLE_ERROR route as a real failure, and
  // the caller's own code carries on.
  const raise = (error: Error) => useEventsBus().emit(BusEvent.HANDLE_ERROR, { error })
  return {
    apiConnectionError: () => raise(new ApiConnectionError()),
    apiTechnicalError: () => raise(new ApiTechnicalError()),
    apiServiceUnavailableError: () => raise(new ApiServiceUnavailableError()),
    apiRequestAbortedError: () => raise(new ApiRequestAbortedError()),
    apiSessionExpiredError: () => raise(new GqlApiSessionExpiredError({ extensions: { errorCode: 'ACCESS_DENIED' } })),
    // The default is built anew on each call without an argument, so it has a stack of its own.
    apiCustomError: (error = new Error('Custom public API error')) => raise(error),
  }
}

function createAppRouterInterface(router: AppRouter) {
  // Asynchronous, so that an unknown name rejects where the router would throw.
  return Object.freeze({
    push: async (name: string, params?: RouteParamsRaw) => router.push({ name, params }),
    replace: async (name: string, params?: RouteParamsRaw) => router.replace({ name, params }),
    back: () => router.back(),
    forward: () => router.forward(),
  })
}

/** What testers and automation find in `window.mainApp`. */
export function createDeveloperInterface(router: AppRouter) {
  const seo = useSeoMetaProperties({ router })
  const theme = useThemeStore()
  const { $t } = useI18n()
  // Where both tables hold the same key, the casino one wins. The freeze applies to the merged
  // copy, not to the two source tables.
  const routeNames = Object.freeze({ ...RouteName, ...CasinoRouteName })

  return {
    isDevIP: true,
    // Each read makes a new snapshot. One that a script keeps does not follow a later navigation,
    // so it has to read the property again. The freeze is shallow and does not reach into the
    // values.
    get metaInfo() {
      return Object.freeze({
        componentsMetaParameters: seo.metaParameters.value,
        title: seo.metaTitle.value,
        tags: seo.metaTags.value,
        scripts: seo.metaScripts.value,
        spintaxMetaInfo: seo.spintaxMetaInfo.value,
        spintaxConfig: seo.spintaxMetaData.value,
      })
    },
    // Without a setter, an assignment from non-strict code would be ignored silently. This one
    // makes it fail with a clear message.
    set metaInfo(_value) {
      throw new Error('Cannot redefine readonly property "metaInfo".')
    },
    user: createCustomerInterface(),
    errors: createErrorsInterface(),
    router: createAppRouterInterface(router),
    theme: { getTheme: () => theme.theme, toggleTheme: () => theme.toggleTheme() },
    syncState: useForceSyncStateAll(),
    scrollbarScrollTo(
      scrollbar: ScrollRequest['scrollbar'],
      el: ScrollRequest['el'],
      options: ScrollRequest['options'],
    ) {
      useEventsBus().emit(BusEvent.QA_SCROLLBAR_SCROLL_TO, { scrollbar, el, options })
    },
    translate: (key: string) => $t(key),
    get routeName() {
      return routeNames
    },
    set routeName(_value) {
      throw new Error('Cannot redefine readonly property "routeName". Use configuration for change app navigation')
    },
  }
}
