import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { GqlApiPreviousRequestHasNotExpired, GqlApiRateLimiterError } from '@/api/errors/subRequestErrors'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataValue } from '@/forms/schema/formValues'
import { addCustomFieldError, hasAnyFormErrors } from '@/forms/server/customErrors'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { usePersonalDataStageStore } from '@/profile/personal-data/usePersonalDataStageStore'
import { showFailure } from '@/profile/showFailure'

/** Whether the failure says nothing of the value, but only that the request was lost or came too soon. */
function isWithoutVerdict(failure: unknown): boolean {
  const isTooSoon = failure instanceof GqlApiRateLimiterError || failure instanceof GqlApiPreviousRequestHasNotExpired
  return isTooSoon || isAnswerLost(failure) || failure instanceof NothingChangedError
}

interface Outcomes {
  /** Runs only while the step is still shown. */
  onDone: () => void
  /** Runs in place of it once the step has been left. */
  onDoneLate?: () => void
  /** Answers whether it has shown the failure itself. */
  onRefused?: (error: AbstractError) => boolean
}

/** The request of a step with one field, under which a refusal shows, or in a dialog once the step has been left. */
export function useFieldRequest(fieldId: string) {
  const isFormPending = ref(false)
  const customErrors = shallowRef<FormCustomErrors>({})
  const { unlessLoggedOut } = usePersonalDataStageStore()
  let hasLeft = false
  /** The last failure held no verdict on the value, which may go out again as it is. */
  let isVerdictMissing = false

  const clearErrors = () => void (customErrors.value = {})

  function isSendable({ errors, customErrors }: FormOutput): boolean {
    return !hasAnyFormErrors({ errors, customErrors: isVerdictMissing ? null : customErrors })
  }

  function showError(message: string, value?: FormDataValue | null) {
    customErrors.value = addCustomFieldError({}, fieldId, message, value)
  }

  async function send(value: FormDataValue, request: () => Promise<unknown>, outcomes: Outcomes) {
    const { onDone, onDoneLate, onRefused } = outcomes
    isFormPending.value = true
    isVerdictMissing = false
    clearErrors()
    try {
      // After a logout neither the answer nor the refusal is anybody's.
      const isAnswered = await unlessLoggedOut(request().then(() => true))
      if (!isAnswered) return
      if (hasLeft) onDoneLate?.()
      else onDone()
    } catch (failure) {
      isVerdictMissing = isWithoutVerdict(failure)
      const error = toAbstractError(failure)
      if (hasLeft) showFailure(error)
      else if (!onRefused?.(error)) showError(error.message, value)
    } finally {
      isFormPending.value = false
    }
  }

  onBeforeUnmount(() => (hasLeft = true))

  return { isFormPending, customErrors, clearErrors, showError, isSendable, send }
}
