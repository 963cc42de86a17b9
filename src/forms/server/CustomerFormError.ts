/*
 * Carries the form errors of a refused submit, together with one message joined from their texts.
 */
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { AbstractErrorCode } from '@/kernel/errors/AbstractErrorCode'

export class CustomerFormErrorCode extends AbstractErrorCode {}

/** A refused submit. Whoever catches it puts `customErrors` on the form. */
export class CustomerFormError extends AbstractError {
  readonly customErrors: FormCustomErrors

  constructor(customErrors: FormCustomErrors, code: string) {
    // Only the first error under each key counts. A key with an empty list, or whose first error
    // has no message, adds nothing, not even a blank line.
    const messages = Object.values(customErrors).flatMap(([first]) => first?.message ?? [])
    super({ message: messages.join('\n'), code: new CustomerFormErrorCode(code) })
    this.customErrors = customErrors
  }
}
