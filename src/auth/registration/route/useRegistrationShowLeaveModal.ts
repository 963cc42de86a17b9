/*
 * Asks a visitor who leaves an unfinished registration whether to stay, and runs the callback that
 * fits the answer. The texts depend on whether the registration goes through OAuth, and the
 * question is skipped when nothing would be lost.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import { getAnswer } from '@/stores/dialogs/askDialog'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

const FULL_PROGRESS = 100

export function useRegistrationProgress() {
  const store = useSimplifiedRegistrationStore()
  // A progress of 99 still counts as unfinished, 100 does not.
  return { isNotFinished: computed(() => store.registrationProgress < FULL_PROGRESS) }
}

export function useRegistrationShowLeaveModal(isOAuth: MaybeRefOrGetter<boolean> = false) {
  const siteConfig = useSiteConfigStore()
  const dialogs = useDialogsStore()
  const complete = useRegistrationComplete()
  const { isNotFinished } = useRegistrationProgress()
  const { $t } = useI18n()

  function getContent() {
    // Read when the dialog opens, so a ref or getter that has changed since setup is respected.
    if (toValue(isOAuth)) {
      return {
        title: $t('TOVU_OAUTH_REG_ON_LEAVE_TITLE'),
        confirmMessage: $t('TOVU_OAUTH_REG_ON_LEAVE_MSG'),
        iconName: CommonIconName.ATTENTION_OUTLINE,
        stayLabel: $t('JSP_CCGATEWAY_BTN_CANCEL'),
        leaveLabel: $t('TOVU_CLOSE'),
      }
    }
    return {
      title: $t('TOVU_REG_ON_LEAVE_TITLE'),
      confirmMessage: $t('TOVU_REG_ON_LEAVE_MSG'),
      iconName: CommonIconName.FAST_GAMES,
      stayLabel: $t('TOVU_REG_ON_LEAVE_BACK_BUTTON'),
      leaveLabel: $t('TOVU_REG_ON_LEAVE_CLOSE_BUTTON'),
    }
  }

  /** Asks whether to give the registration up. Where there is nothing to ask about, it leaves at once. */
  async function showLeaveModal(onStay?: () => unknown, onLeave?: () => unknown): Promise<void> {
    // One of the three conditions is enough to leave without a dialog: the question is switched
    // off, the progress is full, or the registration is complete.
    if (!siteConfig.showModalOnLeaveEnabled || !isNotFinished.value || complete.value) return void (await onLeave?.())

    // The labels are taken out because they belong to the buttons; the rest goes to the dialog as
    // options.
    const { stayLabel, leaveLabel, ...content } = getContent()
    // Staying is the confirming action and leaving the secondary one, which the check of the
    // answer relies on.
    const buttons = [
      { action: DialogAction.CONFIRM, label: stayLabel },
      { action: DialogAction.SECONDARY_CLICK, label: leaveLabel },
    ]
    const dialog = dialogs.showDialog({
      presetName: PresetName.CONFIRM,
      options: { ...content, buttons, width: ModalWidth.MEDIUM, isProfileLayout: false },
    })
    dialogs.setDisabledCloseButton(true)
    try {
      const answer = await getAnswer(dialog)
      // Any answer other than the secondary click counts as staying. The callback is awaited
      // inside the try, so the close button stays disabled until it has finished.
      await (answer === DialogAction.SECONDARY_CLICK ? onLeave : onStay)?.()
    } finally {
      // Also runs when a callback throws; otherwise later dialogs would be left with a disabled
      // close button.
      dialogs.setDisabledCloseButton(false)
    }
  }

  return { showLeaveModal }
}
