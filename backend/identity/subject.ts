import { defineSubject } from '@backend/core/defineSubject'
import { otpOperations } from './otp'
import { passwordRecoveryOperations, type RecoveryRules, useRecoveryRules } from './passwordRecovery'
import { completionOperations } from './registrationCompletion'

/** Proving who is acting: restoring a password, one-time codes, and the data that a registration has left open. */
export const identity = defineSubject({
  name: 'identity',
  operations: { ...passwordRecoveryOperations, ...otpOperations, ...completionOperations },

  controls: {
    setRecoveryRules: (world, rules: RecoveryRules) => void Object.assign(useRecoveryRules(world), rules),
  },

  siteConfig: {
    login: {
      isEmailTabEnabledOnPasswordRestorePage: true,
      isPhoneTabEnabledOnPasswordRestorePage: true,
      phoneWrongAttemptsLimit: 3,
      pinCodeModalShowLimit: 3,
      untrustedDevicePasswordResetRedirectTimer: 5,
    },
  },
})
