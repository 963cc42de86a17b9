/*
 * Holds the state of one check by a one-time code and makes its requests. A caller first sets
 * `routeFrom` and, where needed, a place, overrides or a follow-up hook; the page then has a code
 * sent and passes the typed one to `verifyCode`. Sending turns a failure into flags and resolves
 * all the same, whereas verifying shows the refusal and rejects, so that its caller knows to stop.
 * Two guards keep the failures of outdated sends and checks from showing.
 */
import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CodeDeliveryMethod, OtpCodePlace, PhoneCodeMethod } from '@/api/enums/auth'
import { GqlApiPreviousRequestHasNotExpired } from '@/api/errors/subRequestErrors'
import { doSendOtpCodeEmail, doSendOtpCodePhone, doVerifyOtpCode } from '@/api/operations/auth/otp'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import type { CodeChannel } from '@/api/types/auth/pinCode'
import { passCode, sendCode } from '@/auth/contacts/sendCode'
import { forgetIfExpired } from '@/auth/pin-code/forgetIfExpired'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { ServerDate } from '@/kernel/time/ServerDate'
import { setterOf } from '@/kernel/values/setterOf'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useI18n } from '@/stores/i18n/useI18n'
import { showLinkedPhoneDialog } from './otpDialogs'

export const OTP_SMS_SENT_TIMESTAMP_KEY = 'OTP_SMS_SENT_TIMESTAMP'

export enum OtpVerificationMethods {
  EMAIL = 'EMAIL',
  PHONE = 'PHONE',
}

/** One check by a one-time code. The page that needs it says here where to return, and may bring its own requests. */
export const useOtpVerificationStore = defineStore('otp-verification', () => {
  const client = useGraphqlClient()
  const storage = useLocalStorageManager()
  const { $t } = useI18n()

  const method = ref(OtpVerificationMethods.EMAIL)
  const isLoading = ref(false)
  /** The last request failed in a way that the form cannot show. */
  const isBadRequest = ref(false)
  const badRequestMessage = ref('')
  const routeFrom = shallowRef<RouteLocationRaw | null>(null)
  const code = ref('')
  const error = ref('')
  const codeDeliveryMethod = ref<CodeChannel>()
  /** The server could not deliver the code to the phone. */
  const isServiceError = ref(false)
  /** The caller has sent the first code itself. */
  const skipInitialSend = ref(false)
  const postVerifyHook = shallowRef<(() => Promise<unknown>) | null>(null)
  // Null leaves the place out of a phone request, while `verifyCode` falls back to the withdrawal.
  const place = ref<OtpCodePlace | null>(null)
  const sendByPhoneOverride = shallowRef<((silent?: boolean) => Promise<CodeChannel | null>) | null>(null)
  const verifyOverride = shallowRef<((code: string, silent?: boolean) => Promise<unknown>) | null>(null)
  /** A new number, to be confirmed in place of the customer's. */
  const phoneToVerify = shallowRef<PhoneNumberInput | null>(null)
  // A missing or unreadable entry gives 0 or NaN, and `||` turns both into null.
  const lastSmsSentTimestamp = ref(Number(storage.getItem(OTP_SMS_SENT_TIMESTAMP_KEY)) || null)
  /** What follows from an answer is for the caller that asked, and no longer once that has gone. */
  const checks = createLatestGuard()
  // Kept apart from `checks`, so that asking for a new code does not outdate a check in progress.
  const sends = createLatestGuard()

  function clearBadRequest() {
    isBadRequest.value = false
    badRequestMessage.value = ''
  }

  // Resolves even when the request fails. The failure ends up in `isBadRequest`, unless
  // `forgetIfExpired` answers true for it, or a later send or a reset has outdated it.
  async function send(request: () => Promise<unknown>) {
    const isWanted = sends.start()
    isLoading.value = true
    try {
      await request()
    } catch (failure) {
      if (isWanted()) {
        if (failure instanceof GqlApiPreviousRequestHasNotExpired) badRequestMessage.value = failure.message
        isBadRequest.value = !forgetIfExpired(failure)
      }
    }
    isLoading.value = false
  }

  async function requestPhoneCode(silent: boolean | undefined, codePlace: OtpCodePlace | null) {
    // An override replaces the whole request. It gets `silent` but not the place, and may answer
    // null for the channel.
    if (sendByPhoneOverride.value) return sendByPhoneOverride.value(silent)
    const options = codePlace ? { place: codePlace } : {}
    const answer = await sendCode((repeat) => doSendOtpCodePhone(client, { options }, { silent, ...repeat }))
    return answer?.codeDeliveryMethod
  }

  function sendCodeByPhone(silent?: boolean, codePlace = place.value) {
    // Lowered before the request, so that a second undelivered code is again a change from false
    // to true, which the page's watcher needs in order to react.
    isServiceError.value = false
    return send(async () => {
      // An answer that names no channel counts as SMS.
      codeDeliveryMethod.value = (await requestPhoneCode(silent, codePlace)) || PhoneCodeMethod.SMS
      // Reached only when the request has succeeded, so a failed one leaves the earlier time in
      // place.
      lastSmsSentTimestamp.value = ServerDate.now()
      storage.setItem(OTP_SMS_SENT_TIMESTAMP_KEY, String(lastSmsSentTimestamp.value))
      clearBadRequest()
      // A failed delivery comes as an ordinary answer with the channel UNKNOWN, not as an
      // exception, so the `catch` in `send` does not see it.
      isServiceError.value = codeDeliveryMethod.value === CodeDeliveryMethod.UNKNOWN
    })
  }

  // Sorts a refusal by its code: a wrong code becomes the error of the input, a phone number
  // already in use opens a dialog, and the rest raises the failure flag, unless `forgetIfExpired`
  // answers true.
  function showRefusal(failure: unknown) {
    const reason = toAbstractError(failure).code.toString()
    if (reason === 'INVALID_OTP_CODE' || reason === 'WRONG_CODE') error.value = $t('TOVU_OTP_INVALID_CODE')
    else if (reason === 'DUPLICATE_PHONE_NUMBER') showLinkedPhoneDialog()
    else isBadRequest.value = !forgetIfExpired(failure)
  }

  /** Shows a refusal, and rejects with it. */
  async function verifyCode(silent?: boolean) {
    const options = { code: code.value, place: place.value ?? OtpCodePlace.WITHDRAWAL }
    const isWanted = checks.start()
    isLoading.value = true
    try {
      // An override returns a promise, which is not nullish, so `passCode` runs only where no
      // override is set.
      await (verifyOverride.value?.(code.value, silent) ??
        passCode((repeat) => doVerifyOtpCode(client, { options }, { silent, ...repeat })))
      // The code has passed, whatever becomes of the caller's follow-up.
      if (isWanted()) await postVerifyHook.value?.().catch(() => undefined)
    } catch (failure) {
      // An outdated check shows nothing but still rejects, so that whoever awaits it does not go
      // on as if the code had passed.
      if (isWanted()) showRefusal(failure)
      throw failure
    } finally {
      isLoading.value = false
    }
  }

  /** Forgets what the caller has set up, but for `routeFrom`. */
  function reset() {
    // Requests under way are not stopped, but their failures no longer show, and the hook of a
    // check no longer runs.
    checks.cancel()
    sends.cancel()
    skipInitialSend.value = false
    postVerifyHook.value = sendByPhoneOverride.value = verifyOverride.value = null
    place.value = phoneToVerify.value = lastSmsSentTimestamp.value = null
    codeDeliveryMethod.value = undefined
    clearBadRequest()
    // Goes together with the ref: if the entry stayed, a store created after a reload would read
    // the old time again.
    storage.removeItem(OTP_SMS_SENT_TIMESTAMP_KEY)
  }

  // `reset` keeps `routeFrom`, so a logout has to drop it separately; otherwise the next customer
  // could be led to the last one's page.
  onLogout(() => {
    reset()
    routeFrom.value = null
  })

  return {
    method,
    isLoading,
    isBadRequest,
    badRequestMessage,
    routeFrom,
    code,
    error,
    codeDeliveryMethod,
    isServiceError,
    skipInitialSend,
    place,
    phoneToVerify,
    lastSmsSentTimestamp,
    setLoading: setterOf(isLoading),
    setBadRequest: setterOf(isBadRequest),
    setBadRequestMessage: setterOf(badRequestMessage),
    setMethod: setterOf(method),
    setRouteFrom: setterOf(routeFrom),
    setCode: setterOf(code),
    setError: setterOf(error),
    setServiceError: setterOf(isServiceError),
    setSkipInitialSend: setterOf(skipInitialSend),
    setPostVerifyHook: setterOf(postVerifyHook),
    setPlace: setterOf(place),
    setSendByPhoneOverride: setterOf(sendByPhoneOverride),
    setVerifyOverride: setterOf(verifyOverride),
    setPhoneToVerify: setterOf(phoneToVerify),
    sendCodeByPhone,
    // Takes neither an override nor a place. It shares `sends` with the phone way, so after a
    // switch to email a late failure of the phone request is not shown.
    sendCodeByEmail: (silent?: boolean) =>
      send(() => sendCode((repeat) => doSendOtpCodeEmail(client, { options: {} }, { silent, ...repeat }))),
    verifyCode,
    reset,
  }
})
