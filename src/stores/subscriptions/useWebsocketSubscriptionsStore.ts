import { defineStore } from 'pinia'
import { effectScope, onScopeDispose, watch } from 'vue'
import { onWindowVisibilityChanged } from '@/kernel/lifecycle/windowVisibility'
import { logger } from '@/kernel/logging/logger'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import type { WebSocketSubscription } from './WebSocketSubscription'
import type { WebSocketSubscriptionManager } from './WebSocketSubscriptionManager'

/** Hands the manager the subscriptions that the login state allows. Features use `useWebSockets`. */
export const useWebsocketSubscriptionsStore = defineStore('websocket-subscriptions', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const { isEnabled } = useWebSocketsConfig()
  const subscriptions = new Set<WebSocketSubscription>()
  const scope = effectScope()
  let isInitialised = false
  /** Loaded for the first subscriber, so a guest never pays for it. Until it is there, subscriptions poll. */
  let manager: WebSocketSubscriptionManager | undefined

  async function loadManager() {
    try {
      const { WebSocketSubscriptionManager } = await import('./WebSocketSubscriptionManager')
      if (manager) return
      manager = new WebSocketSubscriptionManager()
      manager.setEnabled(isEnabled.value)
      subscriptions.forEach(applyAccess)
    } catch (error) {
      logger.error('[WebSocket] connection error', error)
    }
  }

  function release(subscription: WebSocketSubscription) {
    subscription.stopPollingRequest()
    manager?.unsubscribe(subscription)
  }

  function applyAccess(subscription: WebSocketSubscription) {
    if (!subscription.isAllowed({ isLoggedIn: isLoggedIn.value })) return release(subscription)
    if (!manager) {
      subscription.startPollingRequest()
      if (isInitialised) void loadManager()
    } else if (!manager.isSubscribed(subscription)) {
      manager.subscribe(subscription)
    }
  }

  function applyLoginState() {
    for (const subscription of subscriptions) {
      applyAccess(subscription)
      if (isInitialised && isLoggedIn.value && subscription.isPollingMustBeCalledOnLogin()) {
        subscription.callPollingRequest()
      }
    }
  }

  function subscribe(subscription: WebSocketSubscription) {
    subscriptions.add(subscription)
    applyAccess(subscription)
  }

  function unsubscribe(subscription: WebSocketSubscription) {
    subscriptions.delete(subscription)
    release(subscription)
  }

  /** Start-up calls this once the site configuration is there. Until then subscriptions only poll. */
  function init() {
    if (isInitialised) return
    isInitialised = true
    stopEarlyWatch()
    scope.run(() => {
      watch(isEnabled, (value) => manager?.setEnabled(value))
      watch(isLoggedIn, applyLoginState, { immediate: true })
    })
  }

  // `init` replaces this watcher, so that a login flag set just before it is not taken for a second login.
  const stopEarlyWatch = watch(isLoggedIn, applyLoginState)

  const disconnect = () => void manager?.disconnect()
  const visibility = onWindowVisibilityChanged((isVisible) => {
    if (!isVisible) return
    if (manager) manager.resume()
    // Its code could not be loaded before.
    else subscriptions.forEach(applyAccess)
  })
  window.addEventListener('beforeunload', disconnect)
  visibility.addVisibilityChangeEventListener()

  onScopeDispose(() => {
    window.removeEventListener('beforeunload', disconnect)
    visibility.removeVisibilityChangeEventListener()
    subscriptions.forEach(unsubscribe)
  })

  return { subscribe, unsubscribe, init }
})
