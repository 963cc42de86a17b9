import { computed } from 'vue'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { useSecondsLeft } from '@/auth/sms/useSecondsLeft'
import { isNumber } from '@/kernel/guards/guards'

const MINUTE = 60
const HOUR = 3600

/** The code for analytics, with the wait: "CPF_CHECK_RATE_LIMIT | 2 m". */
export function formatCpfCheckRateLimitErrorCode(code: string, seconds: number): string {
  const isHours = seconds >= HOUR
  const count = Math.round(seconds / (isHours ? HOUR : MINUTE))
  return `${code} | ${seconds > 0 ? Math.max(count, 1) : count} ${isHours ? 'h' : 'm'}`
}

/** The wait that a refusal names, if it names one. */
export function getSecondsRemaining(error: unknown): number | undefined {
  const seconds = error instanceof GqlApiBatchedSubRequestError && error.extensions.secondsRemaining
  return isNumber(seconds) ? seconds : undefined
}

/** The wait that the server imposes after too many checks of a tax number. */
export function useCpfCheckRateLimit() {
  const { secondsLeft: cpfCheckCooldownSeconds, start: startCpfCheckCooldown } = useSecondsLeft()

  return {
    cpfCheckCooldownSeconds,
    isCpfCheckBlocked: computed(() => cpfCheckCooldownSeconds.value > 0),
    startCpfCheckCooldown,
  }
}
