/*
 * Lets a signed-in customer register a device secret for biometric login, and adds the matching
 * switch to the profile settings, placed after the PIN code entry. The secret goes into the state
 * shared with the login code, which is how the two sides meet. The rest is fixed configuration for
 * the phone app.
 */
import { StartupOnboardingStepId as Step } from '@/api/enums/onboarding'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { requireCustomer } from '@backend/accounts/customers'
import { useLoginSecrets } from '@backend/auth/login/login'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import { setting } from '@backend/frame/menuItems'

const WELCOME_STEPS = [
  Step.APP_FEATURES,
  Step.PUSH_NOTIFICATIONS,
  Step.TOUCH_ID,
  Step.WELCOME_BONUS_INTRO,
  Step.BONUS_DETAILS,
]

/** What only a phone has. Biometric login is offered; the first-launch screens and updates are off. */
export const nativeApp = defineSubject({
  name: 'native',

  operations: {
    enableFingerprintLogin({ deviceSecret }, call) {
      const secrets = useLoginSecrets(requireCustomer(call))
      // An empty secret is refused like a missing one, before the stored token is touched.
      if (!deviceSecret) throw new OperationError('INVALID_REQUEST', 'The device secret is missing')
      // One token is held here, so registering again replaces the former one.
      secrets.biometricToken = deviceSecret
      return { result: 'OK' }
    },
  },

  navigation: {
    PROFILE_SETTINGS_NAVIGATION: [
      {
        ...setting('settings-biometrics', 'Biometric login', 'isFingerprintAuthSwitcher', CommonIconName.FINGERPRINT),
        after: 'settings-pin-code',
      },
    ],
  },

  siteConfig: {
    mobileAppCordova: { faceTouchIDReminderCount: 3, faceTouchIDReminderFrequency: 5, apkUpdateCheckInterval: 24 * 60 },
    onboarding: { onboardingStartupScreens: WELCOME_STEPS.map((id) => ({ id })) },
  },
})
