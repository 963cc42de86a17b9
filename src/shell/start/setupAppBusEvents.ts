import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { AppRouter } from '@/routing/AppRouter'
import { navigateTo } from '@/routing/navigateTo'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Answers the events through which the layers below the router reach it. */
export function setupAppBusEvents(router: AppRouter): void {
  const bus = useEventsBus()
  const { handleError } = useErrorHandler(router)
  bus.on(BusEvent.HANDLE_ERROR, ({ error }) => handleError(error))
  bus.on(BusEvent.REDIRECT, ({ to, replace, isLate }) => {
    // The chat itself opens over whatever is there.
    if (!isLate && router.resolve(to).name !== RouteName.SUPPORT_CHAT) bus.emit(BusEvent.MAKE_WAY, {})
    void navigateTo(router, to, replace)
  })
}
