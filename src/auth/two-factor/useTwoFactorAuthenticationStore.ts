import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  disableCustomerMode,
  enableCustomerMode,
  getAuthenticatorUri as requestAuthenticatorUri,
  getAuthenticatorUriQRCode,
  resetDisposableKeys,
} from '@/api/operations/auth/g2sv'
import type { EnableTwoFactorInput, QRCodeInput, ReservedKey, ReservedKeysResult } from '@/api/types/auth/twoFactor'
import { logger } from '@/kernel/logging/logger'
import { setterOf } from '@/kernel/values/setterOf'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useUserStore } from '@/stores/user/useUserStore'

export const useTwoFactorAuthenticationStore = defineStore('two-factor-authentication', () => {
  const client = useGraphqlClient()
  const user = useUserStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  const secret = ref('')
  /** The "otpauth" address that hands the secret to an authenticator app. */
  const g2svLink = ref('')
  const qrCode = ref('')
  /** Held only until the customer has closed the dialog that shows them. */
  const reservedKeys = shallowRef<readonly ReservedKey[]>([])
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
    const answer = await unlessLoggedOut(requestAuthenticatorUri(client, {}))
    setQRCode('')
    setLink(answer?.authenticatorUri ?? '')
    setSecret(answer?.secret ?? '')
  }

  async function getQRCode(options: QRCodeInput) {
    const answer = await unlessLoggedOut(getAuthenticatorUriQRCode(client, { options }))
    if (options.secret === secret.value) setQRCode(answer?.qrCode ?? '')
  }

  async function takeReservedKeys(request: Promise<ReservedKeysResult>) {
    setReservedKeys((await unlessLoggedOut(request))?.disposableKeys ?? [])
  }

  /** Answers whether the server has switched it off. */
  async function disableTFA(code: string): Promise<boolean> {
    const answer = await disableCustomerMode(client, { options: { code } })
    if (answer?.result !== true) return false
    // It is off by now, and a reload that fails must not make it look otherwise.
    await updateAppData().catch((error: unknown) => logger.warn('Unable to reload the customer', error))
    return true
  }

  onLogout(() => {
    for (const text of [secret, g2svLink, qrCode]) text.value = ''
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
    enableTFA: (options: EnableTwoFactorInput) => takeReservedKeys(enableCustomerMode(client, { options })),
    regenerateTFA: (code: string) => takeReservedKeys(resetDisposableKeys(client, { options: { code } })),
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
