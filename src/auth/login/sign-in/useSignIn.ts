import { onScopeDispose, ref } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import type { LoginInput } from '@/api/types/auth/login'
import { useRecaptchaV3 } from '@/auth/captcha/recaptcha/useRecaptchaV3'
import { useDeviceFingerprints } from '@/auth/device/useIdentityStore'
import { LoginFieldName } from '@/auth/login/form/loginFields'
import type { LoginForm } from '@/auth/login/form/useLoginForm'
import { reportLoginError } from '@/auth/login/page/loginAnalytics'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { useCasAuthStore } from '@/auth/sso/useCasAuthStore'
import { useSingleSignOn } from '@/auth/sso/useSingleSignOn'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { getPhoneString } from '@/forms/server/useFormDefaultPhoneValue'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isString } from '@/kernel/guards/guards'
import { useStillHere } from '@/routing/useStillHere'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { LoginMethod } from '@/stores/user/loginRequest'
import { useUserStore } from '@/stores/user/useUserStore'
import { isFurtherCodeNeeded, isPasswordUnjudged } from '@/stores/user/loginErrors'
import { sendSingleSignOnLogin } from './sendSingleSignOnLogin'
import { type CaptchaAnswer, useLoginCaptcha } from './useLoginCaptcha'
import { useLoginRefusal } from './useLoginRefusal'
import type { NativeLogin } from './useNativeLogin'

const asText = (value: unknown) => (isString(value) ? value : '')

/** From the form's submit to an open session, a further step or a refusal. */
export function useSignIn(loginForm: LoginForm, native: NativeLogin) {
  const store = useLoginStore()
  const user = useUserStore()
  const cas = useCasAuthStore()
  const sso = useSingleSignOn()
  const captcha = useLoginCaptcha()
  const { isLoginCaptchaV3Enabled, addRecaptchaV3TokenToFormData } = useRecaptchaV3()
  const { getDeviceFingerprints } = useDeviceFingerprints()
  const { routeRefusal } = useLoginRefusal(loginForm)
  const { handleError } = useErrorHandler()

  const isStillHere = useStillHere()
  const isSending = ref(false)

  // What was typed stands until the page has gone, or it would vanish under a button that still spins.
  let hasLeft = false
  let isForgetDue = false
  function forgetWhenLeft() {
    isForgetDue = true
    if (hasLeft) store.resetForm()
  }
  onScopeDispose(() => {
    hasLeft = true
    if (isForgetDue) store.resetForm()
  })

  async function getScoreToken(): Promise<string | undefined> {
    if (!isLoginCaptchaV3Enabled.value) return undefined
    const formData: Record<string, string> = {}
    const fieldName = LoginFieldName.CAPTCHA_V3
    await addRecaptchaV3TokenToFormData({ formData, fieldName, captchaProps: { action: 'login_submit' } })
    return formData[fieldName]
  }

  function getPassword(formData: FormDataObject, username: string): string {
    if (!store.isFakePassword) return asText(formData[LoginFieldName.PASSWORD])
    return username === native.usernameFromNative.value ? native.passwordFromNative.value : ''
  }

  async function toLoginData(formData: FormDataObject, answer?: CaptchaAnswer): Promise<LoginInput> {
    const login = formData[LoginFieldName.LOGIN]
    const username = isPartialFormPhoneValue(login) ? getPhoneString(login) : asText(login)
    const typed = { username, password: getPassword(formData, username), loginType: store.loginType }
    const captchaAnswerV3 = await getScoreToken()
    const { deviceFingerprint, deviceFingerprintJs } = await getDeviceFingerprints()
    return {
      ...typed,
      captchaType: captcha.loginCaptchaType.value,
      captchaAnswer: null,
      ...answer,
      captchaAnswerV3,
      fingerprint: deviceFingerprint,
      fpjsVisitorId: deviceFingerprintJs,
      cordovaDeviceUUID: native.cordovaDeviceUUID.value,
      appGUID: native.appGUID.value,
    }
  }

  async function handleRefusal(error: AbstractError, login: LoginInput, wantsSingleSignOn: boolean) {
    const isPassed = isFurtherCodeNeeded(error)
    if (isPassed) {
      DeviceCustomerLoginStorage.setLogin(login.username)
    } else if (wantsSingleSignOn && sso.isReady.value && !isPasswordUnjudged(error)) {
      await cas.deleteSavedLogins({ username: login.username })
    }
    reportLoginError(error, login, wantsSingleSignOn && sso.isOn.value ? LoginMethod.CAS : LoginMethod.DEFAULT)
    try {
      if (await isStillHere()) await routeRefusal(error, login)
    } finally {
      if (isPassed) store.resetForm()
    }
  }

  /** Gives true once the session is open. */
  async function signIn(formData: FormDataObject, answer?: CaptchaAnswer): Promise<boolean> {
    const isPasswordSaved = loginForm.isPasswordSaved.value
    const isSaveTicked = formData[LoginFieldName.CHECKBOX] === true
    const wantsSingleSignOn = isSaveTicked || isPasswordSaved
    const login = await toLoginData(formData, answer)
    await sso.setUpCookies()

    try {
      if (wantsSingleSignOn && sso.isReady.value) await sendSingleSignOnLogin(login, isPasswordSaved)
      else await user.auth(login)
    } catch (error) {
      const demanded = (await isStillHere()) && (await captcha.solveIfDemanded(error))
      if (demanded) return signIn(formData, demanded)
      await handleRefusal(toAbstractError(error), login, wantsSingleSignOn)
      return false
    }

    forgetWhenLeft()
    if (!isSaveTicked && sso.isReady.value) await cas.deleteSavedLogins({ username: login.username })
    return true
  }

  async function passCaptchaAndSignIn(formData: FormDataObject): Promise<boolean> {
    if (!captcha.isLoginCaptchaEnforced.value) return signIn(formData)
    const answer = await captcha.solve()
    return answer ? signIn(formData, answer) : false
  }

  async function onSignIn({ formData, errors }: FormOutput) {
    if (isSending.value || Object.keys(errors ?? {}).some((name) => name !== LoginFieldName.CAPTCHA_TOKEN)) return
    isSending.value = true
    loginForm.incorrectLoginMessage.value = null
    try {
      // After a success the form stays locked until the page has gone.
      isSending.value = await passCaptchaAndSignIn(formData)
    } catch (error) {
      isSending.value = false
      handleError(error)
    }
  }

  return { isSending, onSignIn }
}
