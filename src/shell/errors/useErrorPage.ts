/*
 * Shared helpers for the error pages: the status for prerendering, the analytics events and the
 * text of the 503 page. The events go to the analytics service through pushDL, with the caller
 * supplying the texts.
 */
import { computed } from 'vue'
import { usePageHead } from '@/analytics/seo/usePageHead'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** The status with which the prerender server answers for the page. */
export function usePrerenderStatus(code: string): void {
  // The code is put into the page head as a meta tag; it does not change the HTTP status by
  // itself.
  usePageHead({ meta: [{ name: 'prerender-status-code', content: code }] })
}

export function useErrorAnalytics() {
  const analytics = useAnalyticsService()

  return {
    reportView(view: { label: string; code?: string; message?: string }) {
      analytics.pushDL(CommonEvent.ERROR_MESSAGE, {
        event_action: EventActionGoogleAnalytics.ERROR_MESSAGE_VIEW,
        event_label: view.label,
        error_code: view.code,
        message: view.message,
      })
    },
    reportClick(text?: string) {
      analytics.pushDL(CommonEvent.ACTION_BUTTON, {
        event_action: EventActionGoogleAnalytics.ERROR_MESSAGE_BUTTON_CLICK,
        click_text: text,
      })
    },
    // Goes out as a support interaction with a fixed label, unlike the other button clicks, which
    // are action button events without a label.
    reportSupportClick(text: string) {
      analytics.pushDL(CommonEvent.SUPPORT_INTERACTION, {
        event_action: EventActionGoogleAnalytics.SUPPORT_BUTTON_CLICK,
        event_label: 'Error page',
        click_text: text,
      })
    },
  }
}

export function useServiceUnavailableText() {
  const { $t } = useI18n()
  // Three separately translated sentences are joined with spaces into one text.
  return computed(() =>
    [$t('TOVU_ERROR_503_TEXT1_V2'), $t('TOVU_ERROR_503_TEXT2_V2'), $t('TOVU_ERROR_503_TEXT3_V2')].join(' '),
  )
}
