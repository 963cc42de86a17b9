import { CaptchaType } from '@/api/enums/auth'
import type { GqlApiCaptchaRequiredError } from '@/api/errors/subRequestErrors'

/** Nothing when the refusal names no kind that this app knows; the configured one is used then. */
export function getDemandedCaptchaType({ extensions }: GqlApiCaptchaRequiredError): CaptchaType | undefined {
  return Object.values(CaptchaType).find((type) => type === extensions.captchaType)
}
