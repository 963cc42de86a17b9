/*
 * Drives the page on which a customer asks for a PIN restore, by a link to the email or a code to
 * the phone, depending on the active tab of the password restore store. A request that succeeds
 * empties the step and raises the "sent" flag in the PIN store for its channel. A link that cannot
 * be sent opens an error dialog. Sending runs under one pending flag, so a second request cannot
 * start beside the first.
 */
import { computed, onBeforeUnmount, ref } from 'vue'
import { LoginType, PhoneCodeMethod } from '@/api/enums/auth'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import type { ResendRequest } from '@/auth/restore/main/restoreEvents'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { DialogComponent, DialogPriority, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import RestorePinErrorModal from './RestorePinErrorModal.vue'

export function useRestorePinMainRoutePage(props: { isInProfile?: boolean }) {
  const pin = usePinCodeStore()
  const restore = useRestorePasswordStore()
  const dialogs = useDialogsStore()
  const isPending = ref(false)
  const isByEmail = computed(() => restore.activeTab === LoginType.EMAIL)

  function showErrorModal(error: unknown) {
    // The close button belongs to the shared dialogs store, so it is enabled again below however
    // the dialog's promise settles; otherwise later dialogs would stay without it.
    dialogs.setDisabledCloseButton(true)
    const { promise } = dialogs.showDialog({
      presetName: PresetName.CUSTOM,
      options: {
        priority: DialogPriority.error,
        modalComponent: DialogComponent.CustomModal,
        customComponent: RestorePinErrorModal,
        props: { error: normalizeError(error), isInProfile: props.isInProfile },
      },
    })
    void promise.finally(() => {
      pin.setIsRestoreByEmailSent(false)
      dialogs.setDisabledCloseButton(false)
    })
  }

  function sendLink() {
    return pin.handleSendRestorePinLinkToEmail().then(() => {
      pin.setStepWithLS(null)
      pin.setIsRestoreByEmailSent(true)
    }, showErrorModal)
  }

  // A rejected request skips all the lines after it: the step and the "sent" flag change only once
  // a code has gone out. The error goes on to the caller of onSubmit.
  async function sendCode() {
    await pin.handleSendRestorePinTokenPhone(PhoneCodeMethod.SMS)
    restore.setPhoneCodeMethod(PhoneCodeMethod.SMS)
    restore.setRetrySmsCodeTime(restore.smsResendCodeTimer)
    pin.setStepWithLS(null)
    pin.setIsRestoreByPhoneSent(true)
  }

  // A press during a running request is dropped, not queued. The flag is released after a failure
  // too, so that the customer can try again.
  async function once(send: () => Promise<void>) {
    if (isPending.value) return
    isPending.value = true
    await send().finally(() => (isPending.value = false))
  }

  function onCodeCheckClosed() {
    pin.setIsRestoreByPhoneSent(false)
    pin.setIsReset(true)
  }

  // The flags live in the store and outlive this component. Left set, they would still report a
  // sent link or code at the next visit.
  onBeforeUnmount(() => {
    pin.setIsRestoreByEmailSent(false)
    pin.setIsRestoreByPhoneSent(false)
  })

  return {
    pin,
    isByEmail,
    isPending,
    codeDeliveryMethod: computed(() => restore.codeDeliveryMethod || pin.codeDeliveryMethod),
    onSubmit: () => once(() => (isByEmail.value ? sendLink() : sendCode())),
    resendLink: ({ onSuccess }: ResendRequest) =>
      once(() => pin.handleSendRestorePinLinkToEmail().then(onSuccess, showErrorModal)),
    onCodeCheckClosed,
  }
}
