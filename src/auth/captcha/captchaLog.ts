import { getDebugLogger } from '@/kernel/logging/getDebugLogger'

const debug = /* @__PURE__ */ getDebugLogger('captcha')

let verificationCount = 0
let verificationId = '-'

/** Gives the log lines that follow an id of their own. */
export function beginCaptchaVerification(): string {
  verificationCount += 1
  verificationId = `v${verificationCount}`
  return verificationId
}

export function logCaptchaStage(stage: string, message: string): void {
  debug('%s', `[${verificationId}][${stage}] ${message}`)
}
