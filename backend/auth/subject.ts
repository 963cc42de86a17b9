/*
 * Joins the parts of authentication into one subject: login, PIN, phone codes, one-time codes,
 * password recovery and completion of the registration. The operations come from their own modules
 * and are merely merged here. The controls reach into the same state that those operations use, so
 * they can prepare a situation or read what was sent. The site configuration tells the client
 * about limits and code lengths.
 */
import { LoginType, PinCodePlace } from '@/api/enums/auth'
import { customerNamed } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { useRootSettings } from '@backend/system/rootSettings'
import { loginOperations, type LoginSecrets, setLoginSecrets } from './login/login'
import { useOutbox } from './codes/outbox'
import { phoneCodeOperations } from './codes/phoneCodes'
import { PIN_WRONG_ATTEMPTS_LIMIT, pinCodeOperations, usePin } from './pin-code/pinCode'
import { otpOperations } from './codes/otp'
import { completionOperations } from './registration/registrationCompletion'
import { passwordRecoveryOperations, type RecoveryRules, useRecoveryRules } from './restore/passwordRecovery'
import { seedAccounts } from './seededAccounts'
import { addSingleSignOnRoutes, SSO_PATH, useSingleSignOn } from './login/singleSignOn'

/**
 * The groups are spread into one object, so operation names must differ between them: a later
 * group would silently replace an earlier entry. The accounts from seedAccounts are added through
 * start.
 */
export const auth = defineSubject({
  name: 'auth',
  start: seedAccounts,
  operations: {
    ...loginOperations,
    ...pinCodeOperations,
    ...phoneCodeOperations,
    ...otpOperations,
    ...passwordRecoveryOperations,
    ...completionOperations,
  },
  routes: addSingleSignOnRoutes,

  controls: {
    setLoginSecrets: (world, secrets: LoginSecrets & { pinCode?: string }, username?: string) =>
      setLoginSecrets(customerNamed(world, username), secrets),
    /** As after a restore that was left before a new PIN was chosen. */
    markPinReset: (world, username?: string) =>
      void Object.assign(usePin(customerNamed(world, username)), { code: undefined, isReset: true }),
    // Merges into the current rules, so a rule left out keeps its value.
    setRecoveryRules: (world, rules: RecoveryRules) => void Object.assign(useRecoveryRules(world), rules),
    /** Every code and link that was sent, oldest first. */
    outbox: (world) => structuredClone(useOutbox(world)),
    /** The newest code or link, to anybody unless a phone number or an address is given. */
    lastSent: (world, to?: string) =>
      structuredClone(
        useOutbox(world)
          .filter((sent) => !to || sent.to === to)
          .at(-1),
      ),
    // Both settings belong together: the flag is reported to the client as isCasAuthEnabled, and
    // the root setting gives the address at which the sign-on routes are served.
    enableSingleSignOn(world) {
      useSingleSignOn(world).isEnabled = true
      useRootSettings(world).ssoServerUrl = world.origins.first + SSO_PATH
    },
    /** The logins that single sign-on keeps a password for, on any device. */
    savedLogins: (world) => [...useSingleSignOn(world).devices.values()].flatMap((saved) => [...saved.keys()]),
  },

  // Some values here repeat what the operations do and must change with them. The PIN limit is
  // shared as a constant with checkPin, but the code lengths are written out: 6 for a message and
  // 4 for a call, as registration sends them.
  siteConfig: (call) => ({
    login: {
      loginTypes: [
        { type: LoginType.PHONE, isDefault: false },
        { type: LoginType.EMAIL, isDefault: true },
        { type: LoginType.ACCOUNT, isDefault: false },
      ],
      isCasAuthEnabled: useSingleSignOn(call).isEnabled,
      formsEmailHintsEnabled: true,
      formsEmailHints: ['example.com', 'example.org'],
      pinCodeRequestedPlaces: [PinCodePlace.LOGIN, PinCodePlace.PIN_CODE_AT_LOGIN_SETTING],
      pinCodeWrongAttemptsLimit: PIN_WRONG_ATTEMPTS_LIMIT,
      pinCodeModalShowLimit: 3,
      smsResendCodeTimer: 60,
      phoneCodeLengthSettings: { SMS: 6, CALL_PASSWORD_CODE: 4 },
      phoneWrongAttemptsLimit: 3,
      isEmailTabEnabledOnPasswordRestorePage: true,
      isPhoneTabEnabledOnPasswordRestorePage: true,
      untrustedDevicePasswordResetRedirectTimer: 5,
    },
    mobileAppCordova: { isFingerprintLoginEnabled: true },
  }),
})
