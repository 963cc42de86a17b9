import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { openInApp } from './openAddress'

/** Opens the links with which the system has called the app. */
export function setupNativeDeepLinkEvents(): void {
  useEventsBus().on(BusEvent.DEEP_LINK, ({ url }) => openInApp(url))
}
