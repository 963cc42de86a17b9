/*
 * Supplies a developer tab for watching and trying out the activity reporter. It gathers the
 * conditions for sending, the marks the reporter has left, and a log of promotion and banner
 * events. Test events go out on the same bus that the log subscribes to, so they come back as log
 * lines among those of the application.
 */
import { computed, ref } from 'vue'
import { readActivityReporterMarks } from '@/analytics/activity/activityMarks'
import { useDevToolsEventLog } from '@/devtools/shared/useDevToolsEventLog'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { isWebSocketAvailable } from '@/stores/subscriptions/socket/socketAddress'

const DEFAULT_ACTIVITY_ID = 'dev-tools-test'
export const MAX_LOG_ENTRIES = 50

/**
 * A mark named x at 1234.6 with the detail { a: 1 } reads: 1235 ms - x {"a":1}. Without a detail
 * the line ends after the name.
 */
function readBootMarks(): string[] {
  return readActivityReporterMarks().map(
    ({ startTime, name, detail }) => `${Math.round(startTime)} ms - ${name} ${detail ? JSON.stringify(detail) : ''}`,
  )
}

export function useActivityReporterTab() {
  const siteConfig = useSiteConfigStore()
  const { isEnabled: isWebSocketEnabled } = useWebSocketsConfig()
  // Read once when the tab is set up, whereas the two configuration switches are reactive and can
  // still change the conditions.
  const hasWebSocket = isWebSocketAvailable()
  const isReporterEnabled = computed(() => !!siteConfig.isActivityReporterEnabled)

  // A snapshot: marks made later appear only after refreshMarks has read the list again.
  const bootMarks = ref(readBootMarks())
  const activityId = ref(DEFAULT_ACTIVITY_ID)
  const { log: logLines, pushLog, clearLog } = useDevToolsEventLog(MAX_LOG_ENTRIES)

  const logActivity = (event: string, type: string, id: number | string) =>
    pushLog([new Date().toLocaleTimeString(), event, type, id].join(' '))

  useBusSafeSubscribe(BusEvent.PROMOTION_ACTIVITY_EVENT, ({ type, promotionId }) =>
    logActivity('promotion', type, promotionId),
  )
  useBusSafeSubscribe(BusEvent.BANNER_ACTIVITY_EVENT, ({ type, bannerId }) => logActivity('banner', type, bannerId))

  const bus = useEventsBus()

  return {
    conditions: computed(() => ({
      'WebSocket usable on this client': hasWebSocket,
      'SCG websockets enabled': isWebSocketEnabled.value,
      'SCG activity reporter enabled': isReporterEnabled.value,
      'Reporter sending': hasWebSocket && isWebSocketEnabled.value && isReporterEnabled.value,
    })),
    bootMarks,
    refreshMarks: () => void (bootMarks.value = readBootMarks()),
    activityId,
    // The id is read at the moment of sending, so an edit counts from the next event on and leaves
    // the logged lines as they are.
    emitPromotion: (type: string) =>
      bus.emit(BusEvent.PROMOTION_ACTIVITY_EVENT, { type, promotionId: activityId.value }),
    emitBanner: (type: string) => bus.emit(BusEvent.BANNER_ACTIVITY_EVENT, { type, bannerId: activityId.value }),
    logLines,
    clearLog,
  }
}
