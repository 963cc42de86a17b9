import { inject } from 'vue'

export enum FormProvidable {
  FormContext = 'formContext',
}

/** What a form tells the controls inside it. A form provides a reactive record, so that they follow it. */
export interface FormContext {
  readonly isFromModal: boolean
}

export function useFormContext(): FormContext {
  return inject<FormContext>(FormProvidable.FormContext, { isFromModal: false })
}
