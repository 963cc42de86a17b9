/*
 * Runs the step that switches two-factor on: it loads a secret, gets a QR code for it, and sends
 * the typed code together with that secret. Secret, link, QR code and reserved keys are shared
 * through the two-factor store, and the customer data decides whether the turn-on step still
 * shows. The old secret is emptied during setup, before the mounted hook asks for a new one. A
 * success ends in the dialog with the reserved keys, which is closed when the step goes.
 */
import { computed, onBeforeUnmount, onMounted, watch } from 'vue'
import {
  reportTfaClick,
  reportTfaPopup,
  TfaEventActionGoogleAnalytics as Action,
} from '@/auth/two-factor/shared/tfaAnalytics'
import { useTfaCodeForm } from '@/auth/two-factor/shared/useTfaCodeForm'
import { useTfaDialogs } from '@/auth/two-factor/shared/useTfaDialogs'
import { useTwoFactorAuthenticationStore } from '@/auth/two-factor/useTwoFactorAuthenticationStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { hasEmail } from '@/auth/contacts/hasEmail'

const QR_CODE_SIZE = 150

export function useEnableStep() {
  const { $t } = useI18n()
  const store = useTwoFactorAuthenticationStore()
  const customer = useCustomerDataStore()
  const { closeDialog } = useDialogs()
  const { showTfaErrorDialog, showTfaSuccessDialog, showKeysLostDialog, copyReservedKeys } = useTfaDialogs()
  // Set when the dialog opens and not emptied on closing, so the unmount hook may pass on the id
  // of a dialog that has already closed.
  let codesDialogId: string | undefined

  function showReservedKeys() {
    const dialog = showTfaSuccessDialog({
      title: $t('TOVU_TFA_SYNC_SUCCESS'),
      confirmMessage: $t('TOVU_TFA_SAVE_RESERVED_KEYS'),
      topBarText: $t('JS_MOBILE_SETTINGS_TFAUTH_TITLE'),
    })
    codesDialogId = dialog.id
    reportTfaPopup(Action.TWO_FACTOR_AUTHENTICATION_SUCCESS_POPUP, 'Success')

    dialog.subscribe({
      [DialogAction.CONFIRM]() {
        copyReservedKeys()
        reportTfaClick(CommonEvent.CTA_BUTTON, 'Copy', Action.TWO_FACTOR_AUTHENTICATION_SUCCESS_BTN_CLICK)
        return false
      },
      // The turn-on step is dropped and the keys are forgotten only now, because the copy button
      // reads them from the store while the dialog is open.
      [DialogAction.MODAL_CLOSE]() {
        void store.updateAppData()
        store.resetReservedKeys()
        customer.setIsShowTurnOnTfaStep(false)
        reportTfaClick(CommonEvent.ACTION_BUTTON, 'Close', Action.TWO_FACTOR_AUTHENTICATION_SUCCESS_BTN_CLICK)
      },
    })
  }

  const codeForm = useTfaCodeForm({
    submitButton: () => ({ label: $t('TOVU_TFA_ENABLE') }),
    isValidatedOnChange: true,
    async send(code) {
      reportTfaClick(CommonEvent.CTA_BUTTON, 'Enable')
      // Refused or not, it may be on by now, and this step's key is then of no use.
      const switching = store.enableTFA({ secret: store.secret, code })
      // Runs after a rejection as well, and the error still goes on to the form's dialog. A status
      // that is off gives true and keeps the turn-on step; one that is on gives false.
      await switching.finally(() => customer.setIsShowTurnOnTfaStep(!customer.g2svCustomerStatus))
      // No keys while the status is on means that they were lost on the way, and the customer is
      // told so. With the status off nothing is shown.
      if (store.reservedKeys.length === 0) return void (customer.g2svCustomerStatus && showKeysLostDialog())
      showReservedKeys()
      // Loaded behind the dialog, or the next view would begin by saying "off". Closing the dialog tries again.
      store.updateAppData().catch(() => {})
    },
  })

  // The secret of an earlier visit must not reach the authenticator app while the new one is on its way.
  store.setSecret('')
  // The link belongs to the same earlier key, so it goes together with the secret.
  store.setLink('')

  onMounted(() => store.getAuthenticatorUri().catch(showTfaErrorDialog))
  // An empty secret asks for no picture; the request goes out once a real one has arrived.
  watch(
    () => store.secret,
    (secret) => secret && store.getQRCode({ imageSize: QR_CODE_SIZE, secret }).catch(showTfaErrorDialog),
  )
  onBeforeUnmount(() => codesDialogId && closeDialog(codesDialogId))

  const setupProps = computed(() => ({
    secret: store.secret,
    link: store.g2svLink,
    qrCode: store.qrCode,
    email: customer.email,
    login: hasEmail(customer.email) ? customer.email : customer.phoneDecodedStringFull,
  }))

  return { ...codeForm, setupProps }
}
