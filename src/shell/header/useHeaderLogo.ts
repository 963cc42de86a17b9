/*
 * Drives the header logo, which is a link on pages other than home if a home route is registered.
 * A tap asks for a scroll to the top on any page, but counts towards the developer tools only on
 * home.
 */
import { computed } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isRouteRegistered, useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsDevIP } from '@/stores/root/useIsDevIP'
import { RouteName } from '@/vocabulary/routes/routeNames'

const DEV_TOOLS_CLICKS_COUNT = 3
const DEV_TOOLS_CLICK_INTERVAL_MS = 500

/** Three quick taps take a developer to the developer tools. */
function useDeveloperTaps() {
  const router = useAppRouter()
  const { isDevIP } = useIsDevIP()
  let count = 0
  let lastTap = 0

  return () => {
    if (!isDevIP.value) return
    const now = Date.now()
    // A pause of exactly 500 ms continues the series, while 501 ms makes this tap the first of a
    // new one.
    count = now - lastTap > DEV_TOOLS_CLICK_INTERVAL_MS ? 1 : count + 1
    lastTap = now
    if (count < DEV_TOOLS_CLICKS_COUNT) return
    // Starts over, so a fourth quick tap does not open the tools again.
    count = 0
    void router.push({ name: RouteName.DEVTOOLS })
  }
}

export function useHeaderLogo() {
  const route = useAppRoute()
  const bus = useEventsBus()
  const countTap = useDeveloperTaps()

  return {
    isLink: computed(() => route.name !== RouteName.HOME && isRouteRegistered(RouteName.HOME)),
    onTap() {
      bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, {})
      if (route.name === RouteName.HOME) countTap()
    },
  }
}
