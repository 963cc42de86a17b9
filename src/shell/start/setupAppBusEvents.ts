import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { AppRouter } from '@/routing/AppRouter'
import { navigateTo } from '@/routing/navigateTo'

/** Answers the events through which the layers below the router reach it. */
export function setupAppBusEvents(router: AppRouter): void {
  const bus = useEventsBus()
  const { handleError } = useErrorHandler(router)
  bus.on(BusEvent.HANDLE_ERROR, ({ error }) => handleError(error))
  bus.on(BusEvent.REDIRECT, ({ to, replace }) => void navigateTo(router, to, replace))
}
