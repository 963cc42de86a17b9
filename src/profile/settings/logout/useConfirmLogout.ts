import { markRaw, onBeforeUnmount } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { reportRowClick } from '@/profile/settings/settingsAnalytics'
import { IS_CLEAR_PASSWORD_KEY } from '@/stores/auth/useAuthStore'
import { DialogAction, DialogComponent, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import LogoutConfirmModal from './LogoutConfirmModal.vue'

export function useConfirmLogout() {
  const { $t } = useI18n()
  const { pushDL } = useAnalyticsService()
  const { showDialog, closeDialog } = useDialogs()
  const user = useUserStore()
  let dialogId: string | undefined

  const reportButton = (event: CommonEvent, text: string) =>
    pushDL(event, { click_text: text, event_action: 'Profile settings logout popup click' })

  function logout() {
    useLocalStorageManager().setItem(IS_CLEAR_PASSWORD_KEY, 'true')
    return user.logout()
  }

  function closeQuestion() {
    if (dialogId) closeDialog(dialogId)
  }

  function confirmLogout() {
    // A double tap must not queue the question twice.
    closeQuestion()
    reportRowClick('Log out')
    const dialog = showDialog({
      presetName: PresetName.CUSTOM,
      options: {
        modalComponent: DialogComponent.CustomModal,
        customComponent: markRaw(LogoutConfirmModal),
        title: $t('TOVU_MODAL_LOGOUT_TITLE'),
        confirmMessage: $t('TOVU_MODAL_LOGOUT_LABEL'),
        width: ModalWidth.SMALL,
        noTopPadding: false,
        isFooterFullWidth: true,
      },
    })
    dialogId = dialog.id
    pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Profile settings logout popup view' })

    dialog.subscribe({
      [DialogAction.CONFIRM]() {
        reportButton(CommonEvent.CTA_BUTTON, 'Log out')
        return logout()
      },
      [DialogAction.SECONDARY_CLICK]: () => reportButton(CommonEvent.CTA_BUTTON, 'Cancel'),
      [DialogAction.MODAL_CLOSE]: () => reportButton(CommonEvent.ACTION_BUTTON, 'Close'),
    })
  }

  onBeforeUnmount(closeQuestion)

  return { logout, confirmLogout }
}
