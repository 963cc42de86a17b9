/*
 * Reports the closing of the reward centre's pages to analytics, either directly from a button's
 * handler or through the desktop modal store's close listeners.
 */
import { onBeforeUnmount, onMounted } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

export const CENTRE_LABEL = 'Rewards centre'
export const ABOUT_LABEL = 'Rewards centre about popup'

/**
 * `fields` is spread last, so a caller's value replaces a default of the same name.
 */
export function reportClose(label: string, fields: object = {}): void {
  useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
    event_action: EventActionGoogleAnalytics.CLOSE_CLICK,
    event_label: label,
    click_text: 'Close',
    ...fields,
  })
}

/** For a top bar: reports when the shell closes the page. */
export function useCloseReport(label: string): void {
  const modals = useDesktopModalStore()
  // Kept in a constant so that unmounting removes the very function that mounting added; a new
  // arrow function would not match it.
  const report = () => reportClose(label)
  onMounted(() => modals.addCloseEventListener(report))
  onBeforeUnmount(() => modals.removeCloseEventListener(report))
}
