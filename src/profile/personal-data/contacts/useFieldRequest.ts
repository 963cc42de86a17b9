import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { addCustomFieldError } from '@/auth/forms/customErrors'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormDataValue } from '@/forms/schema/formValues'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'

interface Outcomes {
  /** Runs only while the step is still shown. */
  onDone: () => void
  /** Answers whether it has shown the failure itself. */
  onRefused?: (error: AbstractError) => boolean
}

/** The request of a step with one field, under which a refusal shows. */
export function useFieldRequest(fieldId: string) {
  const isFormPending = ref(false)
  const customErrors = shallowRef<FormCustomErrors>({})
  let hasLeft = false

  const clearErrors = () => void (customErrors.value = {})

  function showError(message: string, value?: FormDataValue | null) {
    customErrors.value = addCustomFieldError({}, fieldId, message, value)
  }

  async function send(value: FormDataValue, request: () => Promise<unknown>, { onDone, onRefused }: Outcomes) {
    isFormPending.value = true
    clearErrors()
    try {
      await request()
      if (!hasLeft) onDone()
    } catch (failure) {
      const error = toAbstractError(failure)
      if (!hasLeft && !onRefused?.(error)) showError(error.message, value)
    } finally {
      isFormPending.value = false
    }
  }

  onBeforeUnmount(() => (hasLeft = true))

  return { isFormPending, customErrors, clearErrors, showError, send }
}
