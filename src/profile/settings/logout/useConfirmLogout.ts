/*
 * Logs the customer out, either directly or after a question in a dialog tied to the page. Both
 * ways share one function, which stores the mark for a forgotten password before it ends the
 * session. The question reports its view and the button pressed.
 */
import { markRaw } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { reportRowClick } from '@/profile/settings/settingsAnalytics'
import { IS_CLEAR_PASSWORD_KEY } from '@/stores/auth/useAuthStore'
import { DialogAction, DialogComponent, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { usePageDialog } from '@/stores/dialogs/usePageDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import LogoutConfirmModal from './LogoutConfirmModal.vue'

export function useConfirmLogout() {
  const { $t } = useI18n()
  const { pushDL } = useAnalyticsService()
  const { showPageDialog } = usePageDialog()
  const user = useUserStore()

  const reportButton = (event: CommonEvent, text: string) =>
    pushDL(event, { click_text: text, event_action: 'Profile settings logout popup click' })

  function logout() {
    // Written before the logout starts, so the mark is already stored whatever the logout then
    // does. Web storage holds text, hence 'true' as a string.
    useLocalStorageManager().setItem(IS_CLEAR_PASSWORD_KEY, 'true')
    return user.logout()
  }

  function confirmLogout() {
    reportRowClick('Log out')
    // The component is marked raw because Vue would otherwise make its definition reactive once it
    // sits in reactive state, which costs time and draws a warning.
    const dialog = showPageDialog(PresetName.CUSTOM, {
      modalComponent: DialogComponent.CustomModal,
      customComponent: markRaw(LogoutConfirmModal),
      title: $t('TOVU_MODAL_LOGOUT_TITLE'),
      confirmMessage: $t('TOVU_MODAL_LOGOUT_LABEL'),
      width: ModalWidth.SMALL,
      noTopPadding: false,
      isFooterFullWidth: true,
    })
    pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Profile settings logout popup view' })

    dialog.subscribe({
      [DialogAction.CONFIRM]() {
        reportButton(CommonEvent.CTA_BUTTON, 'Log out')
        // Returned so that the caller of the handler receives the result of the logout.
        return logout()
      },
      [DialogAction.SECONDARY_CLICK]: () => reportButton(CommonEvent.CTA_BUTTON, 'Cancel'),
      [DialogAction.MODAL_CLOSE]: () => reportButton(CommonEvent.ACTION_BUTTON, 'Close'),
    })
  }

  return { logout, confirmLogout }
}
