import { inject } from 'vue'

export enum FormProvidable {
  FormContext = 'formContext',
}

/** What a form and the controls inside it tell each other. A form provides a reactive record, so that they follow it. */
export interface FormContext {
  readonly isFromModal: boolean
  /** A control is about to fill itself, and the form cannot be sent before. */
  isFillingItself: boolean
}

export function useFormContext(): FormContext {
  return inject<FormContext>(FormProvidable.FormContext, { isFromModal: false, isFillingItself: false })
}
