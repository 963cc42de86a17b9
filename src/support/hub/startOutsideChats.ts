import type { AppRouter } from '@/routing/AppRouter'
import { useSlotsenseWidgetStore } from './slotsense/useSlotsenseWidgetStore'
import { useIntercomEvents } from './intercom/useIntercomEvents'
import { importComponent } from '@/routing/lazy/importComponent'
import { until } from '@vueuse/core'
import { useIsIntercomNeeded } from './intercom/useIsIntercomNeeded'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { registerAuthHooks } from '@/stores/auth/authHooks'

/** Starts the outside messenger and the first-generation widget. The code of each loads only once the site wants it. */
export function startOutsideChats(router: AppRouter): void {
  const widget = useSlotsenseWidgetStore()
  const events = useIntercomEvents()
  registerAuthHooks({ logMessengerEvent: events.logTriggerEvent })

  async function startMessenger() {
    const { useIntercomStore } = await importComponent(() => import('./intercom/useIntercomStore'))
    await useIntercomStore().initIntercom()
  }

  async function startWidget() {
    const { initSlotsenseWidget } = await importComponent(() => import('./slotsense/initSlotsenseWidget'))
    initSlotsenseWidget(router)
  }

  void until(useIsIntercomNeeded()).toBe(true).then(startMessenger).catch(reportQuietly)
  // The second generation replaces the first for the life of the page.
  if (widget.slotsenseWidgetChatEnabled) return
  void until(() => widget.isSlotsenseWidgetEnabled)
    .toBe(true)
    .then(startWidget)
    .catch(reportQuietly)
}
