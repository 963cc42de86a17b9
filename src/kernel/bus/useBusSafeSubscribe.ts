import { onActivated, onBeforeMount, onDeactivated, onUnmounted } from 'vue'
import type { BusEventName, BusHandler } from './BusEvent'
import { useEventsBus } from './useEventsBus'

export interface BusSubscribeOptions {
  /** Do not subscribe before mounting; the caller does it when ready. */
  onBeforeMountDisabled?: boolean
  /** Keep listening while the component is parked in the cache. */
  onDeactivatedDisabled?: boolean
}

/** Listens to a bus event while the component is active. A bare flag stands for `onBeforeMountDisabled`. */
export function useBusSafeSubscribe<Name extends BusEventName>(
  event: Name,
  handler: BusHandler<Name>,
  options: boolean | BusSubscribeOptions = false,
) {
  const settings = typeof options === 'boolean' ? { onBeforeMountDisabled: options } : options
  const bus = useEventsBus()
  // Components may share one handler; with a listener each, one leaving does not silence the others.
  const listener: BusHandler<Name> = (payload) => handler(payload)
  let isSubscribed = false

  function subscribe() {
    if (isSubscribed) return
    isSubscribed = true
    bus.on(event, listener)
  }

  function unsubscribe() {
    if (!isSubscribed) return
    isSubscribed = false
    bus.off(event, listener)
  }

  if (!settings.onBeforeMountDisabled) onBeforeMount(subscribe)
  onActivated(subscribe)
  if (!settings.onDeactivatedDisabled) onDeactivated(unsubscribe)
  onUnmounted(unsubscribe)

  return { subscribe, unsubscribe }
}
