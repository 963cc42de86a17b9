import { useSupportSettings } from '@/support/hub/useSupportSettings'
import { useIntercomEvents } from '@/support/hub/intercom/useIntercomEvents'
import { computed, onMounted } from 'vue'
import { safeAsyncCall } from '@/kernel/async/safeCall'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { reloadLocation, setLocationHref } from '@/kernel/dom/pageNavigation'
import { resetActiveAndBackupDomainsStorage } from '@/native/backup-domains/domainDatabase'
import { useErrorAnalytics, usePrerenderStatus } from '@/shell/errors/useErrorPage'
import { useI18n } from '@/stores/i18n/useI18n'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface BaseErrorContentProps {
  title: string
  /** The text under the heading. */
  text?: string
  /** The icon above the heading. */
  iconName: IconName
  /** What analytics is told. */
  errorCode?: string
  /** No reload button. */
  isMainButtonHidden?: boolean
  /** No support block. */
  isSupportHidden?: boolean
  /** The support button shows the e-mail address. */
  isEmailAsLabel?: boolean
  /** The reload forgets the stored domains, and so starts again from the built-in one. */
  doResetBackupDomains?: boolean
}

export function useBaseErrorContent(props: BaseErrorContentProps) {
  const { $t } = useI18n()
  const { reportView, reportClick } = useErrorAnalytics()
  const supportEmail = computed(() => getNativeAppConfig().companyEmail || $t('TOVU_HELP_EMAIL'))

  async function reload() {
    reportClick($t('TOVU_ERROR_503_BTN_UPDATE_V2'))
    if (props.doResetBackupDomains) await safeAsyncCall(resetActiveAndBackupDomainsStorage)
    reloadLocation()
  }

  function contactSupport() {
    reportClick($t('TOVU_ERROR_TEXT_SUPPORT'))
    const { isIntercomAvailable, isChatMode } = useSupportSettings()
    if (isIntercomAvailable.value && isChatMode.value) useIntercomEvents().openIntercomMessenger()
    else setLocationHref(`mailto:${supportEmail.value}`)
  }

  usePrerenderStatus('503')
  onMounted(() => reportView({ label: 'EGS Warning', code: props.errorCode, message: props.text }))

  return { supportEmail, reload, contactSupport }
}
