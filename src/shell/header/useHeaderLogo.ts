import { computed } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isRouteRegistered, useAppRoute } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function useHeaderLogo() {
  const route = useAppRoute()
  const bus = useEventsBus()

  return {
    isLink: computed(() => route.name !== RouteName.HOME && isRouteRegistered(RouteName.HOME)),
    scrollToTop: () => bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, {}),
  }
}
