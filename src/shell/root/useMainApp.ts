/*
 * Leads the root component from the first controller run to a visible page, or to an error page in
 * its place. Success, failure and a blocked IP all end in the same step, which marks the content
 * as loaded and takes the splash screen away, so none of them leaves the customer behind it.
 * `isAppInit` decides whether an error replaces the application or goes to the ordinary handler.
 */
import { computed, nextTick, onMounted, onScopeDispose, ref, shallowRef } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { useGraphqlClient, useRestClient } from '@/api/connection/apiClients'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ApiIpBlockedError } from '@/api/errors/transportErrors'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { Timer } from '@/kernel/time/Timer'
import { hideSplashscreen } from '@/native/screen/hideSplashscreen'
import { useAppRouter } from '@/routing/useAppRouter'
import { useAppController } from '@/shell/controllers/useAppController'
import { useDiagnosticsStore } from '@/shell/diagnostics/useDiagnosticsStore'
import { getErrorAppComponentByError } from '@/shell/errors/getErrorAppComponentByError'
import LayoutBlank from '@/shell/layouts/LayoutBlank.vue'
import LayoutLanding from '@/shell/layouts/LayoutLanding.vue'
import LayoutPhoneDefault from '@/shell/layouts/LayoutPhoneDefault.vue'
import { useLayoutInfo } from '@/shell/layouts/useLayoutInfo'
import { useIsUnderSplash } from '@/stores/first-content/useIsFirstContentShown'
import { useRootStore } from '@/stores/root/useRootStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { useHeaderHeight, useViewportHeight } from './rootVariables'
import { useNativeStatusBar } from './useNativeStatusBar'

/** The shell reports the phone's theme reliably only some time after its splash has gone. */
const THEME_RECHECK_DELAY = 1000

/**
 * Call it in a component's setup: it needs the instance for the mounted hook and the scope for the
 * listeners' removal.
 */
export function useMainApp() {
  const root = useRootStore()
  const theme = useThemeStore()
  const diagnostics = useDiagnosticsStore()
  const { handleError } = useErrorHandler(useAppRouter())
  const isUnderSplash = useIsUnderSplash()
  const { isLanding, isBlank } = useLayoutInfo()

  /** The first controller has not finished its first batch yet. */
  const isAppInit = ref(true)
  /** Replaces the application until the page is reloaded. */
  const fatalError = shallowRef<Error>()

  const errorComponent = computed(() => fatalError.value && getErrorAppComponentByError(fatalError.value))
  // A landing wins when a route counts as blank too.
  const mainComponent = computed(() => {
    if (isLanding.value) return LayoutLanding
    return isBlank.value ? LayoutBlank : LayoutPhoneDefault
  })

  // The order keeps an empty screen from showing: the flag lets the content in, the tick writes it
  // to the DOM, and the splash goes at the next frame. It can run twice, as after an IP block that
  // the controller's own report follows.
  async function markMainContentLoaded() {
    root.setAppMainContentLoaded()
    await nextTick()
    await nextAnimationFrame()
    hideSplashscreen()
    void nextAnimationFrame().then(() => (isUnderSplash.value = false))
    Timer.setTimeout(() => void theme.recalculateTheme(), THEME_RECHECK_DELAY)
  }

  function onAppControllerError(error: unknown) {
    const isSilent = error instanceof AbstractError && error.silent
    // Of a session that has just ended, the login takes over.
    if (isAppInit.value && !isSilent && !(error instanceof GqlApiSessionExpiredError)) {
      console.error(`App Controller Error: ${String(error)}`)
      // The first cause stays: a failure that follows an IP block does not replace the block's
      // page. The block itself is assigned outright and does replace an earlier error.
      fatalError.value ??= normalizeError(error)
    } else {
      handleError(error)
    }
    void markMainContentLoaded()
  }

  function onAppControllerLoaded() {
    void markMainContentLoaded()
    // Must come before the flag is cleared, so that the launch is measured once and later runs are
    // left out.
    if (isAppInit.value) diagnostics.measureAppLaunch()
    isAppInit.value = false
  }

  function onIpBlocked() {
    fatalError.value = new ApiIpBlockedError()
    // The controller goes with the application, and may not have reported yet.
    void markMainContentLoaded()
  }

  const controller = useAppController((error) => {
    // A lost chunk is a silent error, but without this one a customer would have neither balance nor limits.
    if (isAppInit.value) fatalError.value ??= normalizeError(error)
    else handleError(error)
    // Comes last because it clears `isAppInit`, which the choice above still needs.
    onAppControllerLoaded()
  })

  for (const client of [useGraphqlClient(), useRestClient()]) {
    // `onIpBlocked` returns the function that ends the subscription, and the scope calls it when
    // it goes.
    if (client) onScopeDispose(client.onIpBlocked(onIpBlocked))
  }
  useNativeStatusBar()
  useViewportHeight()
  useHeaderHeight()
  onMounted(() => (document.documentElement.scrollTop = 0))

  return { errorComponent, mainComponent, controller, isAppInit, onAppControllerError, onAppControllerLoaded }
}
