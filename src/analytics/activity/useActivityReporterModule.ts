/*
 * Creates the reporter, if the browser has sockets, and wraps its two forwarders for the
 * hand-over. Each starter either gives its source to the reporter or empties it, so a buffer does
 * not go on collecting.
 */
import { watch } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { getWebSocketBaseUrl, isWebSocketAvailable } from '@/stores/subscriptions/socket/socketAddress'
import { ActivityReporterMark, markActivityReporter } from './activityMarks'
import { ActivityReporter } from './ActivityReporter'
import type { ActivityEvent, ActivityEventSource } from './collectActivityEvents'

function createModule() {
  const siteConfig = useSiteConfigStore()
  // Read again at each send, so a change of the site configuration takes effect without a new
  // reporter.
  const isEnabled = () => Boolean(siteConfig.webSockets?.isEnabled && siteConfig.isActivityReporterEnabled)
  const reporter = isWebSocketAvailable() ? new ActivityReporter(getWebSocketBaseUrl, isEnabled) : undefined
  // The sync flush leaves the socket at the very moment the login state changes. With a later
  // flush, a view announced in the same tick could still go out over the old session's socket.
  watch(useIsLoggedIn().isLoggedIn, () => reporter?.leaveSocket(), { flush: 'sync' })

  /** The starter answers true when the reporter took the source, and false when it had to be drained. */
  function createStarter<Event extends ActivityEvent>(
    event: Event,
    start: (source: ActivityEventSource<Event>) => void,
  ) {
    return (source: ActivityEventSource<Event>): boolean => {
      if (!reporter) {
        markActivityReporter(ActivityReporterMark.DRAINED, { event, count: source.consume('discard').length })
        return false
      }
      // Even when switched off the source is consumed and its frames are dropped in send, but the
      // subscription stays for when the reporter is switched on.
      start(source)
      if (!isEnabled()) markActivityReporter(ActivityReporterMark.MUTED, { event })
      return true
    }
  }

  return {
    startPromotionEventForwarding: createStarter(BusEvent.PROMOTION_ACTIVITY_EVENT, (source) =>
      reporter?.startPromotionEventForwarding(source),
    ),
    startBannerEventForwarding: createStarter(BusEvent.BANNER_ACTIVITY_EVENT, (source) =>
      reporter?.startBannerEventForwarding(source),
    ),
  }
}

const moduleKey = defineScoped('activity-reporter/module', createModule)

export function useActivityReporterModule() {
  return useScoped(moduleKey)
}
