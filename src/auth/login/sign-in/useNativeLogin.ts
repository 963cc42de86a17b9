import { ref } from 'vue'
import type { LoginType } from '@/api/enums/auth'
import type { LoginFingerprintInput } from '@/api/types/auth/login'
import { useIdentityStore } from '@/auth/device/useIdentityStore'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { logger } from '@/kernel/logging/logger'
import { getAppGUID, getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { useStillHere } from '@/routing/useStillHere'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { type BiometricAuthResult, useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { getAuthData } from '@/stores/storage/authData'
import { getLoginType } from '@/stores/user/getLoginType'
import { useUserStore } from '@/stores/user/useUserStore'
import { isBiometricDataRefused, isCalledOff, isPinNeeded, isWrongLogin } from '@/stores/user/loginErrors'
import { useLoginCaptcha } from './useLoginCaptcha'

export type NativeLogin = ReturnType<typeof useNativeLogin>

/** What the phone adds to the login page: the credentials of its key store, and the biometric login. */
export function useNativeLogin() {
  const biometrics = useNativeBiometricAuthStore()
  const loginStore = useLoginStore()
  const user = useUserStore()
  const { getDeviceFingerprint } = useIdentityStore()
  const { solveIfDemanded } = useLoginCaptcha()
  const { showDialog } = useDialogs()
  const { $t } = useI18n()
  const isStillHere = useStillHere()

  const cordovaDeviceUUID = ref('')
  const appGUID = ref('')
  const usernameFromNative = ref('')
  const passwordFromNative = ref('')
  const isSubmitPending = ref(false)

  /** `prefill` is called only when both a login and a password are stored. */
  async function insertAuthData(prefill: (type: LoginType, login: string, password: string) => void) {
    const [stored, deviceId, installationId] = await Promise.all([
      getAuthData().catch((error) => void logger.warn('Unable to read the credentials', error)),
      getUniqueDeviceID(),
      getAppGUID(),
    ])
    cordovaDeviceUUID.value = deviceId
    appGUID.value = installationId
    if (!stored?.login || !stored.password) return
    usernameFromNative.value = stored.login
    passwordFromNative.value = stored.password
    prefill(getLoginType(stored.login), stored.login, stored.password)
  }

  function warn(title: string, confirmMessage: string, dataTestId: string) {
    showDialog({ presetName: PresetName.ALERT_WARNING, options: { title, confirmMessage, dataTestId } })
  }

  function showFingerprintError() {
    loginStore.setPassword('')
    warn($t('TOVU_MODALTITLE_ATTENTION'), $t('JS_FINGERPRINT_ERROR_LOGIN'), 'finger-error-login')
  }

  async function switchBiometricLoginOff() {
    await biometrics.reset().catch((error) => logger.warn('Unable to switch biometric login off', error))
    warn($t('TOVU_FINGER_LOGIN_ERROR'), $t('TOVU_FINGER_REQUIRED_REFRESH'), 'finger-error-invalid-data')
  }

  async function askForPin(login: LoginFingerprintInput) {
    const { handOverToPinLogin } = await import('@/auth/pin-code/handOverToPinLogin')
    await handOverToPinLogin(login)
  }

  async function send(login: LoginFingerprintInput): Promise<void> {
    try {
      await user.authFingerprint(login)
    } catch (error) {
      if (isBiometricDataRefused(error) || isWrongLogin(error)) return switchBiometricLoginOff()
      if (isCalledOff(error) || !(await isStillHere())) return
      const captcha = await solveIfDemanded(error)
      if (captcha) await send({ ...login, ...captcha })
      else if (isPinNeeded(error)) await askForPin(login)
      else showFingerprintError()
    }
  }

  async function toLoginData({ login, ...secrets }: BiometricAuthResult): Promise<LoginFingerprintInput> {
    return {
      ...secrets,
      username: login,
      captchaAnswer: null,
      captchaType: null,
      loginType: null,
      fingerprint: await getDeviceFingerprint(),
      cordovaDeviceUUID: cordovaDeviceUUID.value,
      appGUID: appGUID.value,
    }
  }

  /** Does nothing unless biometric login is switched on for this phone. */
  async function authByFinger(extraFields?: Partial<LoginFingerprintInput>) {
    const result = await biometrics.auth().catch(showFingerprintError)
    if (!result) return
    isSubmitPending.value = true
    try {
      await send({ ...(await toLoginData(result)), ...extraFields })
    } finally {
      isSubmitPending.value = false
    }
  }

  return {
    cordovaDeviceUUID,
    appGUID,
    usernameFromNative,
    passwordFromNative,
    isSubmitPending,
    insertAuthData,
    authByFinger,
  }
}
