/*
 * Serves the view in which the customer copies the account name and the secret by hand instead of
 * scanning them. Both copies go through one helper that also reports the click.
 */
import { computed } from 'vue'
import { reportTfaClick, TfaEventActionGoogleAnalytics } from '@/auth/two-factor/shared/tfaAnalytics'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function useManualOptionShared(props: { secret: string; email: string }, close: () => void) {
  const { $t } = useI18n()
  const { copy } = useCopyToClipboard()

  function copyAndReport(data: string, notificationText: string) {
    void copy({ data, notificationText })
    reportTfaClick(CommonEvent.ACTION_BUTTON, TfaEventActionGoogleAnalytics.TWO_FACTOR_AUTHENTICATION_COPY_LABEL)
  }

  // A space follows each full group of four and `trim` drops a last one: "ABCDEFGH" is shown as
  // "ABCD EFGH".
  return {
    groupedSecret: computed(() => props.secret.replace(/.{4}/g, '$& ').trim()),
    copyEmail: () => copyAndReport(props.email, $t('TOVU_COPY_EMAIL_TEXT')),
    // Copies the secret as it is, without the spaces that are added for display.
    copySecret: () => copyAndReport(props.secret, $t('TOVU_COPY_KEY_TEXT')),
    showFastOption() {
      reportTfaClick(CommonEvent.ACTION_BUTTON, 'Scan QR-code')
      close()
    },
  }
}
