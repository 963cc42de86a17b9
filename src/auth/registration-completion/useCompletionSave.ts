/*
 * Runs a save of the completion form from the submit to the next screen. onSubmit filters the
 * click, save keeps the pending state and sorts the errors, and send talks to the server and
 * follows its answer. The way on is a redirect, the PIN page, the phone code page or an error on
 * the form. A save stopped by the PIN leaves its values in the store, from where resumeSave sends
 * them again. Since the customer may leave during a request, each step that navigates first asks
 * isStillHere.
 */
import { ref, type Ref } from 'vue'
import { PinCodePlace, RegistrationFormStep } from '@/api/enums/auth'
import type { RegistrationForm } from '@/api/types/auth/registration'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { hasAnyFormErrors } from '@/forms/server/customErrors'
import { sleep } from '@/kernel/async/sleep'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { AppError } from '@/kernel/errors/app/AppError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { RegCompletionRouteParametersHandler } from '@/routing/pendingAddresses'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { useCountryStore } from '@/stores/root/useCountryStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { isPinNeeded } from '@/stores/user/loginErrors'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { reportPaymentSaveClick } from './completionAnalytics'
import { type CompletionTarget, getPaymentsListName } from './completionTarget'
import { openPhoneCodeCheck } from './openPhoneCodeCheck'
import { useCompletionErrors } from './useCompletionErrors'
import { useRegistrationCompletionStore } from './useRegistrationCompletionStore'

function isPhoneCodeStep({ formStep }: RegistrationForm): boolean {
  return formStep === RegistrationFormStep.Sms || formStep === RegistrationFormStep.CallPasswordCode
}

/** Saves the form and does what the server asks next. `onSaved` is for a page that stands inside the PIN screen. */
export function useCompletionSave(target: Readonly<Ref<CompletionTarget>>, onSaved: () => void) {
  const router = useAppRouter()
  const store = useRegistrationCompletionStore()
  const pin = usePinCodeStore()
  const user = useUserStore()
  const countries = useCountryStore()
  const siteConfig = useSiteConfigStore()
  const { showFieldErrors, showFailure, withoutSpentRateLimit, ...errors } = useCompletionErrors()
  const isStillHere = useStillHere()
  const isPending = ref(false)

  async function waitForCountryChange() {
    const delay = siteConfig.millisToSleepAfterCountryChange ?? 0
    if (delay > 0) await sleep(delay)
  }

  // The check comes before the redirect location is touched, so a customer who has left does not
  // lose it.
  async function moveOn() {
    if (!(await isStillHere())) return
    const destination = RegCompletionRouteParametersHandler.getRedirectLocation()
    // A destination serves once. It is cleared for the PIN creation too, though that action does
    // not follow it.
    RegCompletionRouteParametersHandler.setRedirectLocation(undefined)
    const isForPin = target.value.customerAction === CustomerCompletionAction.CreatePinCode
    // A pending destination comes first, then the PIN screen that this form stands in, and home is
    // what remains.
    if (destination && !isForPin) await router.replace(destination)
    else if (pin.showCompleteRegistrationFields) onSaved()
    else await router.replace({ name: RouteName.HOME })
  }

  // OK without field errors moves on, and OK with them falls through to showFieldErrors, as does a
  // refusal. An absent answer counts as an empty form: it names no field, so it ends in the throw.
  async function send(formData: FormDataObject) {
    const answer = await store.updateIncompleteFields(formData, target.value)
    const form = answer?.registrationForm ?? {}
    if (answer?.result === 'OK') {
      // The values are saved, so they must not be left for resumeSave to send a second time.
      store.setFormData(null)
      // Leaves before the reload below, because openPhoneCodeCheck does its own.
      if (isPhoneCodeStep(form)) return openPhoneCodeCheck(formData, target.value.paymentSystemId, isStillHere)
      // The country, when it is asked for, is the first field.
      if (Object.values(formData)[0] !== countries.geoIpCountryCode) await waitForCountryChange()
      // The form is saved by now, and a reload that fails must not make it look refused.
      await user.loadCustomerData(true).catch(reportQuietly)
      if (!form.hasFieldsErrors) return moveOn()
    }
    // No field can carry the complaint, so it is thrown for save to catch and show in a dialog.
    if (!showFieldErrors(form, formData)) throw new AppError({ message: form.formError || undefined })
  }

  async function openPinCheck(formData: FormDataObject) {
    // For a customer who has left, the values are not stored either; a later visit would otherwise
    // send them unasked.
    if (!(await isStillHere())) return
    store.setFormData(formData)
    pin.setPinCodePlace(PinCodePlace.PROFILE_SETTINGS)
    pin.setStepWithLS(PinCodeStep.VERIFY)
    // The parameters are copied so that the way back opens the form for the same action and
    // payment system.
    pin.setRouteFrom({ name: RouteName.REGISTRATION_COMPLETION, params: { ...router.currentRoute.value.params } })
    await router.replace({ name: RouteName.PIN_CODE })
  }

  async function save(formData: FormDataObject) {
    // Read before the first await, so that the error handling and the final wait go by the action
    // the save began with, even if the route has changed since.
    const { customerAction, paymentSystemId } = target.value
    isPending.value = true
    // Errors of the last attempt would make showFailure believe that the new one is already
    // visible, and no dialog would open.
    errors.customErrors.value = null
    try {
      await send(formData)
    } catch (caught) {
      const error = toAbstractError(caught)
      // A demand for the PIN is followed for withdrawals only; for other actions it is shown like
      // any failure.
      if (customerAction === CustomerCompletionAction.Withdrawal && isPinNeeded(error)) await openPinCheck(formData)
      else if (error.code.equals('OTP_CODE_VERIFICATION_NEEDED'))
        await openPhoneCodeCheck(formData, paymentSystemId, isStillHere)
      else showFailure(error, formData)
    } finally {
      // Runs after a failure as well. The form stays pending during the wait, so it cannot be
      // submitted again until the delay is over.
      if (customerAction === CustomerCompletionAction.ForbiddenCountry) await waitForCountryChange()
      isPending.value = false
    }
  }

  async function onSubmit(output: FormOutput) {
    // A second click during a save is dropped here, before it is reported or sent.
    if (isPending.value || hasAnyFormErrors(withoutSpentRateLimit(output))) return
    const { customerAction } = target.value
    if (getPaymentsListName(customerAction)) reportPaymentSaveClick(customerAction)
    await save(output.formData)
  }

  /** Repeats a save that the PIN check has interrupted. */
  async function resumeSave() {
    // The values are taken out of the store before they are sent, so they are repeated once. If
    // the PIN is demanded again, openPinCheck puts them back.
    const { formData } = store
    if (!formData) return
    store.setFormData(null)
    await save(formData)
  }

  return { ...errors, isPending, onSubmit, resumeSave }
}
