import type { LoginInput } from '@/api/types/auth/login'
import { useAppRouter } from '@/routing/useAppRouter'
import { storeCredentials } from '@/stores/auth/storeCredentials'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { PinCodeStep } from './PinCodeStep'
import { usePinCodeStore } from './usePinCodeStore'

/** Opens the PIN screen for a login that the server will complete once it has the PIN. */
export async function handOverToPinLogin(login: LoginInput): Promise<void> {
  const { captchaAnswer, captchaType, fingerprint, fpjsVisitorId, cordovaDeviceUUID, appGUID, loginType } = login
  // Single sign-on may have logged in with a password that only its server knows.
  if (login.password) await storeCredentials({ login: login.username, password: login.password })
  useUserStore().setPinCodeData({
    pinCode: '',
    captchaAnswer,
    captchaType,
    fingerprint,
    fpjsVisitorId,
    cordovaDeviceUUID,
    appGUID,
    loginType,
  })
  usePinCodeStore().beginPinLogin(login.username)
  await useAppRouter().replace({ name: RouteName.PIN_CODE })
}

/** The same, but a visitor who came by a restore link does not know the PIN, and chooses a new one. */
export async function openPinStep(login: LoginInput): Promise<void> {
  const pin = usePinCodeStore()
  await pin.whenResetTokenLoaded()
  if (!pin.resetToken) return handOverToPinLogin(login)

  pin.setStepWithLS(PinCodeStep.RESET_AFTER_LOGIN)
  await useAppRouter().replace({ name: RouteName.PIN_CODE })
}
