import { computed } from 'vue'

/** Turnstile is switched off in this build, whatever the site configuration says. Forms call it like any captcha. */
export function useTurnstileCaptcha() {
  const isOff = computed(() => false)

  return {
    isTurnstileCaptchaEnabled: isOff,
    isLoginTurnstileCaptchaEnabled: isOff,
    isRegistrationTurnstileCaptchaEnabled: isOff,
    isPasswordRecoveryTurnstileCaptchaEnabled: isOff,
    initTurnstileCaptcha() {},
    addTurnstileTokenToFormData: <Data extends object>({ formData }: { formData: Data; fieldName: string }) =>
      Promise.resolve(formData),
  }
}
