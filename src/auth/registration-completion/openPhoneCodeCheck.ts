/*
 * Prepares the one-time code page after a save that calls for a phone code, and goes there. It
 * first keeps the typed number and reloads the customer, then fills the OTP store with the method,
 * the way back and a hook to run after the check. The hook decides whether the customer returns to
 * the form or goes on to where they were heading.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerFieldType, OtpCodePlace } from '@/api/enums/auth'
import { sendCustomerPhoneVerificationCode, verifyCustomerPhoneCode } from '@/auth/contacts/phoneCodes'
import { OtpVerificationMethods, useOtpVerificationStore } from '@/auth/otp/useOtpVerificationStore'
import type { FormDataObject } from '@/forms/schema/formValues'
import { isFormPhoneValue } from '@/forms/schema/phoneValue'
import { formPhoneValueToApiPhoneInput } from '@/forms/server/formParams'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { RegCompletionRouteParametersHandler } from '@/routing/pendingAddresses'
import { useAppRouter } from '@/routing/useAppRouter'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useRegistrationCompletionStore } from './useRegistrationCompletionStore'

/** Hands a saved form over to the one-time code page. Only withdrawals ask for one, so it always leads back to those. */
export async function openPhoneCodeCheck(
  formData: FormDataObject,
  paymentSystemId: string | undefined,
  isStillHere: () => Promise<boolean>,
): Promise<void> {
  const client = useGraphqlClient()
  const store = useRegistrationCompletionStore()
  const otp = useOtpVerificationStore()
  const user = useUserStore()
  // Without a payment system the key is left out altogether, so the route parameters carry no
  // undefined value.
  const target = { customerAction: CustomerCompletionAction.Withdrawal, ...(paymentSystemId && { paymentSystemId }) }
  const field = formData[CustomerFieldType.PHONE_INPUT]
  const typed = isFormPhoneValue(field) ? field : undefined

  // The confirmed number no longer has to be kept, so it is dropped before the form is fetched
  // again.
  async function afterVerification() {
    store.setLastEnteredPhone(null)
    store.setKeepLastEnteredPhone(false)
    await user.loadCustomerData(true)
    const isMoreMissing = await store.fetchIncompleteRegistrationFields(target)
    const destination = RegCompletionRouteParametersHandler.getRedirectLocation()
    // While something is missing, the way back stays the completion route. The same holds when
    // there is no destination: the prefetch of that route then finds no fields and leads home.
    if (isMoreMissing || !destination) return
    RegCompletionRouteParametersHandler.setRedirectLocation(undefined)
    otp.setRouteFrom(destination)
  }

  // Both are set before the first await, since the prefetch of the completion route wipes the
  // number unless the flag is on.
  if (typed) {
    store.setLastEnteredPhone(typed)
    store.setKeepLastEnteredPhone(true)
  }
  // The code is on its way, whatever becomes of the reload.
  await user.loadCustomerData(true).catch(reportQuietly)
  // The customer may have left during the reload. The OTP store is still untouched at this point,
  // so nothing of this check leaks into another one.
  if (!(await isStillHere())) return

  otp.setMethod(OtpVerificationMethods.PHONE)
  otp.setPlace(OtpCodePlace.WITHDRAWAL)
  // Sending and verifying are bound to one and the same converted number, so the check concerns
  // what was typed and not what the profile holds. Without a typed number and prefix no override
  // is set.
  if (typed?.prefix !== undefined) {
    const phone = formPhoneValueToApiPhoneInput(typed)
    // The save has sent the first code.
    otp.setSkipInitialSend(true)
    otp.setPhoneToVerify(phone)
    otp.setSendByPhoneOverride((silent) => sendCustomerPhoneVerificationCode(client, phone, { silent }))
    otp.setVerifyOverride((code, silent) => verifyCustomerPhoneCode(client, phone, code, { silent }))
  }
  otp.setRouteFrom({ name: RouteName.REGISTRATION_COMPLETION, params: target })
  otp.setPostVerifyHook(afterVerification)
  await useAppRouter().push({ name: RouteName.OTP_VERIFICATION })
}
