/*
 * Starts a change or a confirmation of a contact from the personal data form and moves the stage
 * store to the matching step. A change first passes the PIN check where one is set; if the PIN
 * screens have to open, the typed form and the contact wait in the stage store until the page
 * calls `resumeChange`. A shared pending flag holds back further presses, and `hasLeft` stops work
 * that finishes after the page is gone.
 */
import { onBeforeUnmount, readonly, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { sendCodeToCurrentPhone } from '@/auth/contacts/phoneCodes'
import type { FormSnapshot } from '@/forms/engine/useFormData'
import { readEditToken, storeEditToken } from '@/profile/personal-data/editToken'
import { getConfirmationPhoneInput } from '@/profile/personal-data/fieldDecorations'
import { type Contact, usePersonalDataStageStore } from '@/profile/personal-data/usePersonalDataStageStore'
import { showFailure } from '@/profile/showFailure'
import { useProfilePinCheck } from '@/profile/useProfilePinCheck'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { isPinNeeded } from '@/stores/user/loginErrors'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { sendCodeToCurrentEmail } from './emailCodes'
import { useContactRules } from './useContactRules'

interface Page {
  getToken: () => string
  getSnapshot: () => FormSnapshot | undefined
  /** The form is about to give way to the contact's step. */
  onLeaveForm: (contact: Contact, typed?: FormSnapshot | null) => void
}

/** What the pencil and the confirm button of a contact do. */
export function useContactActions(page: Page) {
  const { $t } = useI18n()
  const customer = useCustomerDataStore()
  const stage = usePersonalDataStageStore()
  const { getField, isEditable } = useContactRules()
  const { isPinProtected, assertProfile, openPinCheck } = useProfilePinCheck()

  const isPending = ref(false)
  let hasLeft = false

  // Any result other than "OK" asks for the PIN, as does an error that says so. Other errors give
  // "failed", which opens nothing.
  async function checkProfile(token: string): Promise<'passed' | 'pin' | 'failed'> {
    try {
      return (await assertProfile(token))?.result === 'OK' ? 'passed' : 'pin'
    } catch (error) {
      return isPinNeeded(error) ? 'pin' : 'failed'
    }
  }

  function openStep(contact: Contact, typed?: FormSnapshot | null) {
    // The page is told first, while the form still exists; the stage change below replaces it.
    page.onLeaveForm(contact, typed)
    if (contact === 'email') stage.startEmailChange()
    else stage.startPhoneChange()
  }

  async function change(contact: Contact) {
    if (!isEditable(contact)) return
    // A token stored earlier wins over the page's own.
    const token = readEditToken() ?? page.getToken()
    const outcome = (await isPinProtected()) ? await checkProfile(token) : 'passed'
    // Both waits above take time, in which the page may go or the rules change, so these are
    // checked again before anything is stored.
    if (hasLeft || outcome === 'failed' || !isEditable(contact)) return
    // The step's requests carry it.
    storeEditToken(token)
    if (outcome === 'passed') return openStep(contact, page.getSnapshot())
    // Opening the PIN screens takes the form away, so what was typed and the contact are put in
    // the store before the navigation.
    stage.pendingFormSnapshot = page.getSnapshot() ?? null
    stage.setAwaitingPinReturn(contact)
    await openPinCheck(RouteName.CUSTOMER_PERSONAL_DATA)
  }

  /** Back from the PIN screens: opens the contact's step if the check was passed. */
  async function resumeChange(contact: Contact, token: string, typed: FormSnapshot | null): Promise<boolean> {
    isPending.value = true
    // Here "pin" counts as not passed, just like "failed", so coming back without a valid check
    // does not send the customer to the PIN screens again.
    const isPassed = isEditable(contact) && (await checkProfile(token)) === 'passed'
    isPending.value = false
    if (!isPassed || hasLeft || !isEditable(contact)) return false
    openStep(contact, typed)
    return true
  }

  async function confirm(contact: Contact) {
    if (contact === 'email' && !customer.email) return
    try {
      if (contact === 'email') await sendCodeToCurrentEmail()
      else await sendCodeToCurrentPhone(useGraphqlClient())
    } catch (error) {
      // The failure is dropped once the page has been left, as the step it belongs to is gone.
      if (!hasLeft) showFailure(error, { title: $t('JSPDEP_UKASH_DECLINED'), isProfileLayout: false })
      return
    }
    if (hasLeft) return
    // The step opens after the code has been sent. It gets the contact on file, not what is typed
    // in the form.
    if (contact === 'email') stage.startEmailVerification(customer.email)
    else stage.startPhoneVerification(getConfirmationPhoneInput(customer.customerData?.phone ?? '', getField(contact)))
  }

  /** A second code would spoil the first, and a second step would forget where Back leads. */
  const oneAtATime = (action: (contact: Contact) => Promise<void>) => async (contact: Contact) => {
    // `resumeChange` sets the same flag without this wrapper, so a press during it is ignored as
    // well.
    if (isPending.value) return
    isPending.value = true
    // `finally` frees the buttons also when the action throws.
    await action(contact).finally(() => (isPending.value = false))
  }

  onBeforeUnmount(() => (hasLeft = true))

  return {
    /** A step may open at any moment, and would take the form away from whoever goes on with it. */
    isContactPending: readonly(isPending),
    changeContact: oneAtATime(change),
    confirmContact: oneAtATime(confirm),
    resumeChange,
  }
}
