import { CustomerConfig } from '@/api/enums/customer'
import identityCard from '@/assets/payments/aadhaar.svg?no-inline'
import { startVerification } from '@/payments/deposits/startVerification'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

/** Invites the customer, once ever, to verify their identity in order to get more methods. */
export function showEkycInvitation(): void {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  const title = $t('JSPACC_VERIFY_VERIFICATION')

  function explain() {
    showDialog({
      presetName: PresetName.CONFIRM,
      options: {
        title,
        iconName: CommonIconName.VERIFICATION,
        confirmMessage: $t('TOVU_VERIFICATION_MESSAGE'),
        buttons: [{ label: $t('TOVU_CONTINUE') }, { kind: ButtonKind.NAV, label: $t('TOVU_MODAL_CANCEL') }],
        dataTestId: 'aadhaar-verify-step-2',
      },
    }).subscribe({ [DialogAction.CONFIRM]: startVerification })
  }

  const config = CustomerConfig.IS_EKYC_POPUP_ON_FIRST_LOGIN_SHOWN
  void useUserStore().setAdditionalPropsUser({ config, value: { value: true } })
  showDialog({
    presetName: PresetName.CONFIRM,
    options: {
      title,
      image: { src: identityCard },
      confirmMessage: $t('TOVU_MORE_PAYMENTS'),
      buttons: [
        { iconName: CommonIconName.CHECK_FILLED, label: $t('TOVU_VERIFY') },
        { kind: ButtonKind.NAV, label: $t('TOVU_BUTTON_SKIP') },
      ],
      dataTestId: 'aadhaar-verify',
    },
  }).subscribe({ [DialogAction.CONFIRM]: explain })
}
