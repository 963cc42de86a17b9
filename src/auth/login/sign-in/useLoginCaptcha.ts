import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import type { CaptchaType } from '@/api/enums/auth'
import { GqlApiCaptchaRequiredError } from '@/api/errors/subRequestErrors'
import { CaptchaRequesterStrategy } from '@/auth/captcha/CaptchaRequesterStrategy'
import { getDemandedCaptchaType } from '@/auth/captcha/getDemandedCaptchaType'
import { useCaptcha } from '@/auth/captcha/useCaptcha'

export interface CaptchaAnswer {
  captchaType: CaptchaType
  captchaAnswer: string
}

export function useLoginCaptcha() {
  const { isLoginCaptchaEnforced, loginCaptchaType, startVerification } = useCaptcha()
  const { handleError } = useErrorHandler()

  /** Nothing when the visitor closes the captcha, or when it fails; a failure is shown. */
  async function solve(forcedCaptchaType?: CaptchaType): Promise<CaptchaAnswer | undefined> {
    const { token, error } = await startVerification({
      captchaRequesterStrategy: CaptchaRequesterStrategy.LOGIN,
      forcedCaptchaType,
    })
    if (error) handleError(error)
    return token ? { captchaAnswer: token, captchaType: forcedCaptchaType ?? loginCaptchaType.value } : undefined
  }

  /** Runs the captcha that a refusal asks for. Nothing for any other refusal. */
  async function solveIfDemanded(error: unknown): Promise<CaptchaAnswer | undefined> {
    if (!(error instanceof GqlApiCaptchaRequiredError)) return undefined
    return solve(getDemandedCaptchaType(error))
  }

  return { isLoginCaptchaEnforced, loginCaptchaType, solve, solveIfDemanded }
}
