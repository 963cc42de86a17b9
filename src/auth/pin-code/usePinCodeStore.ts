/*
 * Holds the status of the customer's PIN and sends the requests that create, verify, delete and
 * reset it. The step and token state of two composables is merged into the same store, so screens
 * use one object. Creating and deleting take one path: send, compare the status if the answer is
 * lost, then read the status anew, which can itself move the step or start a ban. Errors on that
 * path become a ban or a text and are thrown on. With the feature on, processInit runs at creation
 * and at each change of the login state, and a logout clears the flow.
 */
import { defineStore } from 'pinia'
import { ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PhoneCodeMethod, PinCodePlace, PinCodeState } from '@/api/enums/auth'
import { CustomerConfig } from '@/api/enums/customer'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import {
  doCreatePinCode,
  doDeletePinCode,
  doVerifyPinCode,
  getPinCodeStatus,
  resetPinCodePhone,
  sendRestorePinLinkToEmail,
  sendRestorePinLinkToPhone,
} from '@/api/operations/auth/pinCode'
import type { Acknowledgement } from '@/api/types/common'
import type { CodeChannel } from '@/api/types/auth/pinCode'
import { sendCode } from '@/auth/contacts/sendCode'
import { PIN_CHECK, reportWithdrawalVerified } from '@/auth/waitingWithdrawal'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isNumber, isString } from '@/kernel/guards/guards'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import type { WithdrawalSubmitData } from '@/stores/auth/authHooks'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { endPinChange } from './change/unfinishedChange'
import { PinCodeStep } from './PinCodeStep'
import { IS_PIN_CODE_MODAL_CREATE_AVAILABLE } from './pinCodeStorage'
import { usePinCodeFlow } from './usePinCodeFlow'
import { usePinResetToken } from './usePinResetToken'

const STATES_WITHOUT_PIN = [PinCodeState.INITIAL, PinCodeState.RESET]
const BAN_CODES = ['TOO_MANY_ATTEMPTS', 'PIN_CODE_IS_BANNED']

/** The server sends a number or a date text. 0 for anything else. */
function toMilliseconds(time: unknown): number {
  // "1970-01-01T00:00:05Z" gives 5000. A text that is no date gives NaN, which the last "|| 0"
  // turns into 0, the value for "no ban".
  return (isNumber(time) || isString(time) ? new Date(time).getTime() : 0) || 0
}

/**
 * Both a ban code and a readable end are needed. A ban error without a usable time gives 0, and
 * handleError then shows it as an ordinary error text.
 */
function getBanEnd(error: unknown): number {
  const isBan = error instanceof GqlApiBatchedSubRequestError && BAN_CODES.includes(error.code.toString())
  return isBan ? toMilliseconds(error.extensions.bannedUntil) : 0
}

/** The customer's PIN and the flow of its screens. A failed request becomes an error text or a ban. */
export const usePinCodeStore = defineStore('pin-code', () => {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  // The functions taken out here and in the next line are for this store alone. Left in the rest
  // objects, they would be exposed by the spreads in the return.
  const { resumeStoredStep, ...flow } = usePinCodeFlow()
  const { loadResetToken, redeemResetToken, ...token } = usePinResetToken()

  const loading = ref(false)
  const status = ref<PinCodeState | null>(null)
  const wasPinCodeSetOnce = ref(false)
  const pinCodeRequestedAtLogin = ref(false)
  const codeDeliveryMethod = ref<CodeChannel | null>(null)

  const isFeatureOn = () => Boolean(siteConfig.pinCodeRequestedPlaces?.length)

  // 0 clears an earlier ban and leaves the step alone. Any other value asks for the countdown,
  // which the flow refuses while the status is ignored.
  function applyBan(bannedUntil: number) {
    flow.setBannedUntil(bannedUntil)
    if (bannedUntil) flow.setStepCountdown()
  }

  // A ban opens the countdown instead of setting an error text, and a silent error leaves the text
  // as it was. Loading ends here because the failed action never reaches the last line of
  // whileLoading.
  function handleError(error: unknown) {
    const bannedUntil = getBanEnd(error)
    const { message, silent } = toAbstractError(error)
    if (bannedUntil) applyBan(bannedUntil)
    else if (!silent) flow.setError(message)
    loading.value = false
  }

  function showAndRethrow(error: unknown): never {
    handleError(error)
    throw error
  }

  async function whileLoading(action: () => Promise<unknown>) {
    loading.value = true
    await action().catch(showAndRethrow)
    loading.value = false
  }

  // Undefined means that no status was obtained: the feature is off, nobody is logged in, or the
  // guarded request gave no answer. The state then stays as it was.
  async function readStatus(options?: RequestOptions): Promise<PinCodeState | undefined> {
    if (!isFeatureOn() || !isLoggedIn.value) return undefined
    const answer = await unlessLoggedOut(getPinCodeStatus(useGraphqlClient(), {}, options))
    if (!answer) return undefined

    status.value = answer.status
    wasPinCodeSetOnce.value = answer.wasPinCodeSetOnce
    const isCreating = flow.step.value === PinCodeStep.CREATE || flow.step.value === PinCodeStep.CREATE_CONFIRM
    // The order of the branches counts. At UPDATE_PREV a RESET status leads to UPDATE and does not
    // reach the last branch, which would open MODAL_CREATE. That branch also spares a customer who
    // is already typing the new PIN.
    if (answer.status === PinCodeState.SET) endPinChange()
    // After a restart in the midst of a change, the old PIN would be asked for in vain.
    else if (flow.step.value === PinCodeStep.UPDATE_PREV && STATES_WITHOUT_PIN.includes(answer.status))
      flow.setStep(PinCodeStep.UPDATE)
    else if (answer.status === PinCodeState.RESET && !isCreating) flow.setStepWithLS(PinCodeStep.MODAL_CREATE)
    // Comes after the choice of a step, so that the countdown of a running ban wins over it. An
    // answer without a ban clears the old one.
    applyBan(toMilliseconds(answer.bannedUntil))
    codeDeliveryMethod.value = null
    return answer.status
  }

  const refreshPinCodeStatus = () => readStatus().catch(showAndRethrow)

  /** For a change that the server has made: a status that cannot be read must not make it look refused. */
  async function refreshAfterChange(): Promise<void> {
    await readStatus().catch(reportQuietly)
  }

  // The refresh runs only after a change that succeeded, and loading lasts until both are done.
  function changeAndRefresh(change: () => Promise<unknown>) {
    return whileLoading(() => change().then(refreshAfterChange))
  }

  // The results are the states that prove the change when its answer was lost. After a deletion
  // INITIAL and RESET do; a status of SET means that the PIN is still there.
  function sendChange(results: readonly PinCodeState[], send: (options: RequestOptions) => Promise<Acknowledgement>) {
    return sendAndCheck(
      async (options) => readAcknowledgement(await send(options)),
      async () => {
        // Silent, since a lost connection has been told of already.
        const current = await readStatus({ silent: true })
        // A status that was not obtained is passed on as undefined, not as false, which keeps "not
        // read" apart from "not changed".
        return current && results.includes(current)
      },
    )
  }

  function createPinCode(code: string) {
    const send = (options: RequestOptions) => doCreatePinCode(useGraphqlClient(), { options: { code } }, options)
    return changeAndRefresh(() => sendChange([PinCodeState.SET], send))
  }

  function deletePinCode(code: string) {
    const send = (options: RequestOptions) => doDeletePinCode(useGraphqlClient(), { options: { code } }, options)
    return changeAndRefresh(() => sendChange(STATES_WITHOUT_PIN, send))
  }

  async function loginPinCode(code: string) {
    await changeAndRefresh(() => user.doPinCodeLogin(code))
    // Reached only when the login has succeeded: after a wrong PIN the error is thrown above, and
    // the customer stays at the keypad or the countdown.
    flow.setStepWithLS(null)
  }

  async function toggleRequestedAtLogin() {
    const value = !pinCodeRequestedAtLogin.value
    const config = CustomerConfig.IS_PIN_CODE_REQUESTED_ON_LOGIN
    const isSaved = await user.setAdditionalPropsUser({ config, value: { value } })
    if (isSaved) pinCodeRequestedAtLogin.value = value
    // The switch must show what the server really holds, also after a save whose answer was lost.
    const isRead = await user.loadCustomerData(true).then(() => true, reportQuietly)
    // The reading overrules the value set above. If only the save succeeded, the new value stays;
    // if neither did, the switch keeps its old position and the customer is told that the outcome
    // is unknown.
    if (isRead) setPinCodeRequestedAtLogin()
    else if (!isSaved) showOutcomeUnknown()
  }

  function verifyPinCode(code: string, submitData?: WithdrawalSubmitData | null) {
    return whileLoading(async () => {
      const place = flow.pinCodePlace.value ?? PinCodePlace.UNKNOWN
      await doVerifyPinCode(useGraphqlClient(), { options: { code, place } })
      if (place === PinCodePlace.PIN_CODE_AT_LOGIN_SETTING) await toggleRequestedAtLogin()
      reportWithdrawalVerified(PIN_CHECK, flow.routeFrom.value, submitData)
      // Emptied only after a success, so a customer who mistypes the PIN verifies for the same
      // place at the next attempt.
      flow.setPinCodePlace(null)
    })
  }

  async function handleSendRestorePinTokenPhone(method: PhoneCodeMethod) {
    const answer = await sendCode((repeat) =>
      sendRestorePinLinkToPhone(useGraphqlClient(), { options: { method } }, repeat),
    )
    // An answer that names no channel counts as SMS. The next status that is read sets the channel
    // back to null.
    codeDeliveryMethod.value = answer?.codeDeliveryMethod ?? PhoneCodeMethod.SMS
  }

  async function handleSendRestorePinLinkToEmail() {
    await sendCode((repeat) => sendRestorePinLinkToEmail(useGraphqlClient(), { options: {} }, repeat))
  }

  // The typed code goes out as the token. An error is not turned into a text or a ban here, but
  // left to the caller.
  async function resetPinCodeByPhone(code: string) {
    await sendChange([PinCodeState.RESET], (options) =>
      resetPinCodePhone(useGraphqlClient(), { options: { token: code } }, options),
    )
    await refreshAfterChange()
  }

  /** Without a value it takes the customer's setting. */
  function setPinCodeRequestedAtLogin(value = customer.isPinCodeRequestedOnLogin) {
    pinCodeRequestedAtLogin.value = value
  }

  async function processInit() {
    // The stored step comes first, because the status may correct it: a resumed UPDATE_PREV
    // becomes UPDATE when there is no PIN. The other way round, the stored step would undo that
    // correction.
    resumeStoredStep()
    await Promise.all([loadResetToken(), refreshPinCodeStatus()])
    flow.setPinCodeModalCounter(customer.createPinCodeModalCounter)
    const storage = useLocalStorageManager()
    // Written only when there is no entry, so that the "0" of a closed offer survives later
    // starts.
    if (storage.getItem(IS_PIN_CODE_MODAL_CREATE_AVAILABLE) === null) {
      storage.setItem(IS_PIN_CODE_MODAL_CREATE_AVAILABLE, '1')
    }
    setPinCodeRequestedAtLogin()
  }

  function clearFlow() {
    // This call and the next also write to local storage, so that a later resume does not find the
    // route of the customer who left.
    flow.setStepWithLS(null)
    flow.setRouteFrom(null)
    flow.setShowCompleteRegistrationFields(false)
    // Replaces a PIN that still waits for a login, which the next customer could otherwise take
    // over.
    flow.holdConfirmedCode('')
    status.value = null
    wasPinCodeSetOnce.value = false
    pinCodeRequestedAtLogin.value = false
  }

  // Checked once, when the store is created, so the site config has to be there by then. The
  // immediate watch also covers a customer who is already logged in at that time.
  if (isFeatureOn()) {
    onLogout(clearFlow)
    watch(isLoggedIn, () => void processInit(), { immediate: true })
  }

  return {
    ...flow,
    ...token,
    loading,
    status,
    wasPinCodeSetOnce,
    pinCodeRequestedAtLogin,
    codeDeliveryMethod,
    refreshPinCodeStatus,
    refreshAfterChange,
    createPinCode,
    deletePinCode,
    verifyPinCode,
    loginPinCode,
    handleSendRestorePinTokenPhone,
    handleSendRestorePinLinkToEmail,
    resetPinCodeByPhone,
    // The token logic decides about the request, and sendChange carries it out, so a reset whose
    // answer was lost still succeeds if the status reads RESET.
    resetPinCodeByEmail: (value: string) =>
      redeemResetToken(value, (request) => sendChange([PinCodeState.RESET], request)),
    setPinCodeRequestedAtLogin,
    handleError,
    processInit,
  }
})
