import { getPlugin } from '@/platform/shellPlugins'
import { useI18n } from '@/stores/i18n/useI18n'

/** Says that the bank's app did not start. Resolves when the customer has closed the alert. */
export function showExternalAppLaunchError(): Promise<void> {
  const { $t } = useI18n()
  return new Promise((resolve) => {
    getPlugin('dialogs').alert(
      $t('TOVU_PAYMENTS_BANK_APP_LAUNCH_ERROR'),
      () => resolve(),
      $t('JS_CAPTION_ATTENTION'),
      $t('JSP_PCL_FBOT_CLOSE'),
    )
  })
}
