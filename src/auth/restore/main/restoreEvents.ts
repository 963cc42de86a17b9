import type { FormOutput } from '@/forms/schema/FormOutput'

export interface ResendRequest {
  /** To be called once the letter has gone out again. */
  onSuccess: () => void
}

export interface ResendSubmit extends ResendRequest {
  formOutput: FormOutput
}

export type RestoreFormEvents = {
  'form-submit': [output: FormOutput]
  'form-input': [output: FormOutput]
}

export type LetterSentEvents = {
  /** The password's letter is to be sent again. */
  'form-submit': [resend: ResendSubmit]
  'form-input': [output: FormOutput]
  /** The PIN's letter is to be sent again. */
  success: [resend: ResendRequest]
}
