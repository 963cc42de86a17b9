import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import {
  disableCustomerMode,
  enableCustomerMode,
  getAuthenticatorUri as requestAuthenticatorUri,
  getAuthenticatorUriQRCode,
  resetDisposableKeys,
} from '@/api/operations/auth/g2sv'
import type {
  AuthenticatorUriResult,
  EnableTwoFactorInput,
  QRCodeInput,
  ReservedKey,
  ReservedKeysResult,
} from '@/api/types/auth/twoFactor'
import { changeLogin } from '@/auth/login/loginDoubts'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { readRecord, UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { setterOf } from '@/kernel/values/setterOf'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useUserStore } from '@/stores/user/useUserStore'

export const useTwoFactorAuthenticationStore = defineStore('two-factor-authentication', () => {
  const client = useGraphqlClient()
  const user = useUserStore()
  const customer = useCustomerDataStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  const { $t } = useI18n()

  const secret = ref('')
  /** The "otpauth" address that hands the secret to an authenticator app. */
  const g2svLink = ref('')
  const qrCode = ref('')
  /** Held only until the customer has closed the dialog that shows them. */
  const reservedKeys = shallowRef<readonly ReservedKey[]>([])
  /** With it two-factor may be on already, as far as anybody knows, so the customer has been asked to keep it. */
  let doubtfulKey: AuthenticatorUriResult | undefined
  /** For a stepped view of the set-up; the phone shows all three steps at once. */
  const currentStepTfa = ref(1)

  const stringifyReservedKeys = computed(() =>
    reservedKeys.value.map((key) => String(key).replace(/\d{4}/g, '$& ').trim()),
  )

  const setSecret = setterOf(secret)
  const setLink = setterOf(g2svLink)
  const setQRCode = setterOf(qrCode)
  const setReservedKeys = (keys: readonly ReservedKey[]) => void (reservedKeys.value = [...keys])
  const resetReservedKeys = () => setReservedKeys([])
  const setCurrentStepTfaInit = () => void (currentStepTfa.value = 1)
  const updateAppData = () => user.loadCustomerData()

  async function getAuthenticatorUri() {
    const answer = doubtfulKey ?? (await unlessLoggedOut(requestAuthenticatorUri(client, {})))
    setQRCode('')
    setLink(answer?.authenticatorUri ?? '')
    setSecret(answer?.secret ?? '')
  }

  async function getQRCode(options: QRCodeInput) {
    const answer = await unlessLoggedOut(getAuthenticatorUriQRCode(client, { options }))
    if (options.secret === secret.value) setQRCode(answer?.qrCode ?? '')
  }

  async function isOn(): Promise<boolean> {
    await updateAppData()
    return customer.g2svCustomerStatus
  }

  async function requestKeys(request: Promise<ReservedKeysResult>): Promise<readonly ReservedKey[]> {
    const keys = (await request)?.disposableKeys
    if (!keys?.length) throw new UnreadableAnswerError(keys)
    return keys
  }

  /** Without keys afterwards it is on, but they were lost on the way. */
  async function enableTFA(options: EnableTwoFactorInput) {
    const send = () => requestKeys(enableCustomerMode(client, { options }))
    // Whoever took it for off and deleted the key from the app could not log in again. So "still off" proves nothing: the
    // server may yet switch it on.
    // And a key of which nothing was in doubt is refused when another device has switched it on, with a key of its own.
    const wasInDoubt = doubtfulKey !== undefined
    const isOnByThisKey = async (failure: unknown) =>
      ((await isOn()) && (wasInDoubt || isAnswerLost(failure))) || undefined
    const unknownMessage = $t('TOVU_TFA_OUTCOME_UNKNOWN')
    const key = { secret: secret.value, authenticatorUri: g2svLink.value }
    try {
      const request = changeLogin('twoFactor', () =>
        sendAndCheck(send, isOnByThisKey, { checksRefusals: true, unknownMessage }),
      )
      setReservedKeys((await unlessLoggedOut(request)) ?? [])
      doubtfulKey = undefined
    } catch (error) {
      doubtfulKey = error instanceof OutcomeUnknownError ? key : undefined
      throw error
    }
  }

  async function regenerateTFA(code: string) {
    const send = () => requestKeys(resetDisposableKeys(client, { options: { code } }))
    // Nothing but another set of keys can mend the loss of these.
    const request = changeLogin('twoFactor', () =>
      sendAndCheck(send, () => undefined, { unknownMessage: $t('TOVU_TFA_NEW_KEYS_LOST') }),
    )
    setReservedKeys((await unlessLoggedOut(request)) ?? [])
  }

  /** Answers whether it is off. */
  async function disableTFA(code: string): Promise<boolean> {
    const send = async () => readRecord(await disableCustomerMode(client, { options: { code } }))
    const isOff = async () => !(await isOn())
    const answer = await changeLogin('twoFactor', () => sendAndCheck(send, isOff, { checksRefusals: true }))
    if (answer && answer.result !== true) return false
    // It is off by now, and a reload that fails must not make it look otherwise.
    if (answer) await updateAppData().catch(reportQuietly)
    return true
  }

  onLogout(() => {
    for (const text of [secret, g2svLink, qrCode]) text.value = ''
    doubtfulKey = undefined
    resetReservedKeys()
    setCurrentStepTfaInit()
  })

  return {
    secret,
    g2svLink,
    qrCode,
    reservedKeys,
    currentStepTfa,
    stringifyReservedKeys,
    getAuthenticatorUri,
    getQRCode,
    enableTFA,
    regenerateTFA,
    disableTFA,
    updateAppData,
    setSecret,
    setLink,
    setQRCode,
    setReservedKeys,
    resetReservedKeys,
    setCurrentStepTfaInit,
    setCurrentStepTfaPlus: () => void (currentStepTfa.value += 1),
    setCurrentStepTfaMinus: () => void (currentStepTfa.value -= 1),
  }
})
