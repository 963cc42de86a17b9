import { createVerificationService } from '@/auth/captcha/createVerificationService'

declare global {
  /** Both versions of the provider's script publish their API here, so each loader takes it away at once. */
  var grecaptcha: unknown
}

/** The script fetches parts of its own, and never says that one was lost. Each captcha after it would then wait for ever. */
export const SCRIPT_PATIENCE_MS = 30_000

export interface RecaptchaContainer<Instance> {
  readonly grecaptchaInstance: Instance | undefined
  readonly isLoading: boolean
  init(url: string): Promise<void>
}

export function createRecaptchaContainer<Instance>(options: {
  getRecaptchaScript: (url: string) => Promise<Instance>
}): RecaptchaContainer<Instance> {
  const service = createVerificationService(options.getRecaptchaScript)
  return Object.freeze({
    get grecaptchaInstance() {
      return service.instance
    },
    get isLoading() {
      return service.isLoading
    },
    init: service.init,
  })
}
