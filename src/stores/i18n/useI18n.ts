import { useTranslator, type ReactiveTranslationFunction, type TranslationFunction } from './translator'

export interface I18n {
  /** The current text, for templates and computed values. */
  readonly $t: TranslationFunction
  /** The text as a reactive value. */
  readonly $translate: ReactiveTranslationFunction
}

export function useI18n(): I18n {
  return useTranslator()
}
