/*
 * Asks in two dialogs, one after the other, whether the customer wants to verify their identity,
 * and starts the verification only if both are accepted. A refusal of the first ends the flow
 * before the second opens.
 */
import { CustomerConfig } from '@/api/enums/customer'
import identityCard from '@/assets/payments/aadhaar.svg?no-inline'
import { startVerification } from '@/payments/deposits/startVerification'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

/** Invites the customer, once ever, to verify their identity in order to get more methods. */
export async function showEkycInvitation(): Promise<void> {
  const { $t } = useI18n()
  const title = $t('JSPACC_VERIFY_VERIFICATION')
  const config = CustomerConfig.IS_EKYC_POPUP_ON_FIRST_LOGIN_SHOWN
  // Sent before the first dialog opens, so skipping or closing it counts as having been invited
  // too. The deposits list reads this same config key to decide whether to call this function, and
  // the dialogs do not wait for the request.
  void useUserStore().setAdditionalPropsUser({ config, value: { value: true } })

  const isInterested = await askToConfirm({
    title,
    image: { src: identityCard },
    confirmMessage: $t('TOVU_MORE_PAYMENTS'),
    buttons: [
      { iconName: CommonIconName.CHECK_FILLED, label: $t('TOVU_VERIFY') },
      { kind: ButtonKind.NAV, label: $t('TOVU_BUTTON_SKIP') },
    ],
    dataTestId: 'aadhaar-verify',
  })
  if (!isInterested) return
  const isReady = await askToConfirm({
    title,
    iconName: CommonIconName.VERIFICATION,
    confirmMessage: $t('TOVU_VERIFICATION_MESSAGE'),
    buttons: [{ label: $t('TOVU_CONTINUE') }, { kind: ButtonKind.NAV, label: $t('TOVU_MODAL_CANCEL') }],
    dataTestId: 'aadhaar-verify-step-2',
  })
  if (isReady) startVerification()
}
