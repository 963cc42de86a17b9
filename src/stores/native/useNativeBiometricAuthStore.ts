import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { enableFingerprintLogin } from '@/api/operations/customer/devices'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { noop } from '@/kernel/values/functions'
import { generateRandomValue } from '@/kernel/values/random'
import { getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { answerInTime } from '@/platform/answerInTime'
import { findPlugin, getPlugin } from '@/platform/shellPlugins'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { type AuthData, getAuthData, updateAuthPassword } from '@/stores/storage/authData'
import { BIOMETRIC_TOKEN_KEY, forgetBiometricLogin } from '@/stores/storage/biometricToken'
import { countBiometricLogin } from './countBiometricLogin'
import { useBiometricAuthController } from './useBiometricAuthController'

export interface BiometricAuthResult extends AuthData {
  deviceUUID: string
  deviceSecret: string
}

const readToken = () => SecuredKeyStoreManager.getInstance().get(BIOMETRIC_TOKEN_KEY)

/** Biometric login on this phone, and its offer. */
export const useNativeBiometricAuthStore = defineStore('native-biometric-auth', () => {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const { isBiometricAuthOfferHandled, isBiometricRequestVisible } = useBiometricAuthController()
  const isAvailable = ref(false)
  const hasAuthData = ref(false)
  const isEnabled = ref(false)

  const isSupported = computed(() => isAvailable.value && Boolean(siteConfig.isFingerprintLoginEnabled))

  /** Asks the phone. Never rejects: what cannot be read counts as not supported. */
  async function refreshState(): Promise<void> {
    const biometrics = findPlugin('biometrics')
    if (!biometrics) return
    try {
      const [available, { login }, token] = await Promise.all([
        answerInTime('start', biometrics.isAvailable()),
        getAuthData(),
        readToken(),
      ])
      isAvailable.value = available
      hasAuthData.value = Boolean(login)
      isEnabled.value = Boolean(token)
    } catch (error) {
      isAvailable.value = false
      logger.warn('Unable to read the state of biometric login', error)
    }
  }

  function prompt(): Promise<void> {
    return getPlugin('biometrics').prompt({
      title: $t('JS_FINGERPRINT_AUTHORIZATION'),
      subtitle: $t('JS_FINGERPRINT_PRESS_TO_SCANER'),
      cancelButtonTitle: $t('JSP_MOBILE_CANCEL'),
    })
  }

  /** Switches biometric login off on this phone. Rejects, and leaves it on, when the phone keeps the token. */
  async function reset(): Promise<void> {
    await forgetBiometricLogin()
    isEnabled.value = false
  }

  /** Null, without a prompt, unless biometric login is possible and switched on. Rejects when the prompt fails. */
  async function auth(): Promise<BiometricAuthResult | null> {
    await refreshState()
    if (!isSupported.value || !hasAuthData.value || !isEnabled.value) return null
    const wasLoggedIn = isLoggedIn.value
    await prompt()
    // Somebody has come in by another way while the prompt was open.
    if (isLoggedIn.value !== wasLoggedIn) return null
    const deviceSecret = await readToken()
    if (deviceSecret) return { ...(await getAuthData()), deviceUUID: await getUniqueDeviceID(), deviceSecret }
    await reset()
    return null
  }

  async function enrol(): Promise<void> {
    // A prompt that is answered late must not enrol whoever has come since.
    if (!(await unlessLoggedOut(prompt().then(() => true)))) return
    const options = { deviceUUID: await getUniqueDeviceID(), deviceSecret: generateRandomValue() }
    const answer = await unlessLoggedOut(enableFingerprintLogin(useGraphqlClient(), { options }))
    readRecord(answer, { result: isString })
    const keyStore = SecuredKeyStoreManager.getInstance()
    await keyStore.set(BIOMETRIC_TOKEN_KEY, options.deviceSecret).catch(async (error) => {
      // The copy in memory would pass for a stored token until the next start.
      await keyStore.delete(BIOMETRIC_TOKEN_KEY).catch(noop)
      throw error
    })
    isEnabled.value = true
  }

  function showEnrolled() {
    const options = { title: $t('TOVU_BIOMETRIC_ON_TITLE'), confirmMessage: $t('TOVU_BIOMETRIC_ON_TEXT') }
    useDialogs().showDialog({ presetName: PresetName.ALERT_SUCCESS, options })
  }

  function showNotEnrolled() {
    const options = { title: $t('TOVU_BIOMETRIC_FAILED_TITLE'), confirmMessage: $t('TOVU_BIOMETRIC_FAILED_TEXT') }
    useDialogs().showDialog({ presetName: PresetName.ALERT_ERROR, options })
  }

  // Whatever the server has done, without a token on the phone there is no biometric login.
  const enrolment = usePress(enrol, { onDone: showEnrolled, onRefused: showNotEnrolled, onUnknown: showNotEnrolled })

  function setHandled() {
    isBiometricAuthOfferHandled.value = true
  }

  /** For a fresh login. */
  async function showOffer(): Promise<void> {
    if (!(await unlessLoggedOut(refreshState().then(() => true)))) return
    const canEnrol = isSupported.value && hasAuthData.value && !isEnabled.value
    isBiometricRequestVisible.value = canEnrol && countBiometricLogin(siteConfig)
    setHandled()
  }

  async function answerOffer(isAccepted: boolean): Promise<void> {
    if (isAccepted && !(await enrolment.press())) return
    isBiometricRequestVisible.value = false
  }

  onLogout(() => {
    isBiometricRequestVisible.value = false
    isBiometricAuthOfferHandled.value = false
  })

  return {
    isSupported,
    hasAuthData,
    isEnabled,
    isEnabling: enrolment.isPending,
    isBiometricAuthOfferHandled,
    isBiometricRequestVisible,
    refreshState,
    showOffer,
    answerOffer,
    setHandled,
    auth,
    enable: enrolment.press,
    disable: reset,
    reset,
    /** A biometric login sends the stored password. */
    updatePassword: updateAuthPassword,
  }
})
