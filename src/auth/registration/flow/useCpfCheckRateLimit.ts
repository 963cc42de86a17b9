import { computed, watch } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import { RemoteApiErrorExceptionCode } from '@/api/enums/errorCodes'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { useSecondsLeft } from '@/kernel/countdown/useSecondsLeft'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { removeCustomFieldErrorFromOutput } from '@/forms/server/customErrors'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { isNumber } from '@/kernel/guards/guards'

const MINUTE = 60
const HOUR = 3600

const isRateLimit = ({ code }: AbstractError) => code.equals(RemoteApiErrorExceptionCode.CPF_CHECK_RATE_LIMIT)

function getSecondsRemaining(error: AbstractError): number | undefined {
  const seconds = error instanceof GqlApiBatchedSubRequestError && error.extensions.secondsRemaining
  return isRateLimit(error) && isNumber(seconds) ? seconds : undefined
}

/** "CPF_CHECK_RATE_LIMIT | 2 m". */
export function formatCpfCheckRateLimitErrorCode(code: string, seconds: number): string {
  const isHours = seconds >= HOUR
  const count = Math.round(seconds / (isHours ? HOUR : MINUTE))
  return `${code} | ${seconds > 0 ? Math.max(count, 1) : count} ${isHours ? 'h' : 'm'}`
}

/** A refusal's code for analytics; that of the rate limit comes with its wait. */
export function getReportedErrorCode(error: AbstractError): string {
  const code = error.code.toString()
  const seconds = getSecondsRemaining(error)
  return seconds === undefined ? code : formatCpfCheckRateLimitErrorCode(code, seconds)
}

/**
 * The wait that the server imposes after too many checks of a tax number. When it ends, `onOver` gets the message of
 * the refusal, to take it off the field.
 */
export function useCpfCheckRateLimit(onOver: (message: string) => void) {
  const { secondsLeft: cpfCheckCooldownSeconds, start: startCpfCheckCooldown } = useSecondsLeft()
  const isCpfCheckBlocked = computed(() => cpfCheckCooldownSeconds.value > 0)
  let message = ''

  /** Does nothing for any other refusal. */
  function noteRateLimit(error: AbstractError) {
    if (!isRateLimit(error)) return
    startCpfCheckCooldown(getSecondsRemaining(error) ?? 0)
    message = error.message
  }

  /** A refusal that named no wait leaves its message on the field, where it must not bar the next try. */
  function withoutSpentRateLimit(output: FormOutput): FormOutput {
    const isSpent = message && !isCpfCheckBlocked.value
    return isSpent ? removeCustomFieldErrorFromOutput(output, CustomerFieldType.CPF, message) : output
  }

  watch(isCpfCheckBlocked, (isBlocked) => {
    if (isBlocked) return
    onOver(message)
    message = ''
  })

  return { cpfCheckCooldownSeconds, isCpfCheckBlocked, noteRateLimit, withoutSpentRateLimit }
}
