import { computed, onScopeDispose, ref } from 'vue'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { isNumber } from '@/kernel/guards/guards'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'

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
  const cpfCheckCooldownSeconds = ref(0)
  let interval: number | undefined

  const stop = () => Timer.clearInterval(interval)

  function tick() {
    cpfCheckCooldownSeconds.value = Math.max(cpfCheckCooldownSeconds.value - 1, 0)
    if (cpfCheckCooldownSeconds.value === 0) stop()
  }

  function startCpfCheckCooldown(seconds: number) {
    stop()
    cpfCheckCooldownSeconds.value = Math.max(seconds, 0)
    if (seconds > 0) interval = Timer.setInterval(tick, SECOND_MS)
  }

  onScopeDispose(stop, true)

  return {
    cpfCheckCooldownSeconds,
    isCpfCheckBlocked: computed(() => cpfCheckCooldownSeconds.value > 0),
    startCpfCheckCooldown,
  }
}
