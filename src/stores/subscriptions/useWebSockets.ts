/*
 * Wraps a caller's options in a `WebSocketSubscription` and hands it to the subscriptions store,
 * which lets it poll or passes it to the socket manager. The reactive options are read once for
 * the constructor; after that, watchers in a scope of their own carry changes of the switch and of
 * the polling period into the same object. The returned handle ends the watchers and the store's
 * entry together.
 */
import { effectScope, type MaybeRefOrGetter, toValue, watch } from 'vue'
import type { SubscriptionData, SubscriptionMethod } from '@/api/types/subscriptions'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { SubscriptionAccess } from './SubscriptionAccess'
import { useWebsocketSubscriptionsStore } from './useWebsocketSubscriptionsStore'
import { type Polling, WebSocketSubscription } from './WebSocketSubscription'

export interface SubscribeOptions<Method extends SubscriptionMethod> {
  method: Method
  onMessage(data: SubscriptionData<Method>): unknown
  /** Whether this subscriber may use the socket; as a rule a switch of `useWebSocketsConfig`. */
  isEnabled: MaybeRefOrGetter<boolean>
  variables?: Record<string, unknown>
  /** Runs whenever no socket carries the subscription. */
  polling?: Polling<MaybeRefOrGetter<number>>
  access?: SubscriptionAccess
}

export interface SubscriptionHandle {
  unsubscribe(): void
}

/** Server events. A subscription lasts until its `unsubscribe`, whatever becomes of the caller's scope. */
export function useWebSockets() {
  const store = useWebsocketSubscriptionsStore()

  function subscribe<Method extends SubscriptionMethod>(options: SubscribeOptions<Method>): SubscriptionHandle {
    const { isEnabled, polling, ...rest } = options
    const subscription = new WebSocketSubscription({
      ...rest,
      isWsEnabled: toValue(isEnabled),
      polling: polling && { ...polling, timeout: toValue(polling.timeout) },
    })
    store.subscribe(subscription)

    // Detached, so that a component's end does not stop these watchers while the store still holds
    // the subscription.
    const scope = effectScope(true)
    scope.run(() => {
      if (polling) {
        watch(
          () => toValue(polling.timeout),
          (timeout) => subscription.setPollingTimeout(timeout),
        )
      }
      watch(
        () => toValue(isEnabled),
        (value) => {
          // Out and in again: `subscribe` skips a subscription that the manager already holds, so
          // without the removal the new value would lead to no new `manager.subscribe`.
          store.unsubscribe(subscription)
          subscription.setIsWsEnabled(value)
          store.subscribe(subscription)
        },
      )
    })

    return {
      unsubscribe() {
        // The watchers go first; one left running would put the subscription back into the store
        // at the next change of `isEnabled`.
        scope.stop()
        store.unsubscribe(subscription)
      },
    }
  }

  const subscribeWith =
    (access: SubscriptionAccess) =>
    <Method extends SubscriptionMethod>(options: Omit<SubscribeOptions<Method>, 'access'>) =>
      subscribe({ ...options, access })

  return {
    subscribe,
    subscribeAuthorized: subscribeWith(SubscriptionAccess.AUTHORIZED),
    subscribeAnonymous: subscribeWith(SubscriptionAccess.ANONYMOUS),
  }
}

/** `subscribeAuthorized` for as long as the component is active. */
export function useAuthorizedLifecycleWebSockets<Method extends SubscriptionMethod>(
  options: Omit<SubscribeOptions<Method>, 'access'>,
): void {
  const { subscribeAuthorized } = useWebSockets()
  let handle: SubscriptionHandle | undefined
  // Each activation makes a new subscription, and `handle` keeps the latest for the deactivation
  // to end.
  onComponentActivated(() => (handle = subscribeAuthorized(options)))
  onComponentDeactivated(() => handle?.unsubscribe())
}
