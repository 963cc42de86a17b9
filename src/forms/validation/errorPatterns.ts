import { computed } from 'vue'
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormErrorPatterns } from '@/forms/schema/FormUiSchema'
import { useI18n } from '@/stores/i18n/useI18n'

const DEFAULT_TEXT_KEYS = {
  [FormErrorKeyword.Required]: 'TOVU_FORM_ERROR_REQUIRED_DEFAULT',
  [FormErrorKeyword.Pattern]: 'TOVU_FORM_ERROR_PATTERN_DEFAULT',
  [FormErrorKeyword.MinLength]: 'TOVU_FORM_ERROR_MIN_LENGTH_DEFAULT',
  [FormErrorKeyword.MaxLength]: 'TOVU_FORM_ERROR_MAX_LENGTH_DEFAULT',
  [FormErrorKeyword.MinItems]: 'TOVU_FORM_ERROR_MIN_ITEMS_DEFAULT',
  [FormErrorKeyword.Format]: 'TOVU_FORM_WRONG_FORMAT',
  [FormErrorKeyword.InvalidDate]: 'TOVU_INCORRECT_DATE',
  [FormErrorKeyword.DateUnderMinYear]: 'TOVU_ERROR_UNDER_MIN_BIRTH_YEAR',
  [FormErrorKeyword.IsNotAnAdultStart]: 'TOVU_LEGAL_AGE_START',
  [FormErrorKeyword.IsNotAnAdultEnd]: 'TOVU_LEGAL_AGE_END',
  [FormErrorKeyword.IsFileWrongFormat]: 'TOVU_FILE_WRONG_FORMAT',
  [FormErrorKeyword.IsFileAlreadyExists]: 'TOVU_FILE_ALREADY_CHOSEN',
  [FormErrorKeyword.Enum]: 'TOVU_SELECT_CHOOSE_VALUE',
  [FormErrorKeyword.ForbiddenSymbol]: 'TOVU_FORM_FORBIDDEN_SYMBOL',
}

/** The default error texts. They are asked for at once, so that they are there before the first mistake. */
export function useErrorPatterns() {
  const { $translate } = useI18n()
  const texts = Object.entries(DEFAULT_TEXT_KEYS).map(([keyword, key]) => ({ keyword, text: $translate(key) }))
  const errorPatterns = computed<FormErrorPatterns>(() => ({
    common: Object.fromEntries(texts.map(({ keyword, text }) => [keyword, text.value])),
  }))
  return { errorPatterns }
}

/** For the `byWidget` texts of a form with a phone number. */
export function useFormPhoneErrorPatterns() {
  const text = useI18n().$translate('TOVU_PHONE_INCORRECT')
  const phoneErrorPatterns = computed(() => ({ [FormControlType.Phone]: { [FormErrorKeyword.Pattern]: text.value } }))
  return { phoneErrorPatterns }
}

/** For the `byWidget` texts of a form with a CPF number. */
export function useCpfFormErrorPatterns() {
  const text = useI18n().$translate('TOVU_CPF_INCORRECT')
  const cpfErrorPatterns = computed(() => ({
    [FormControlType.CPFNumber]: {
      [FormErrorKeyword.Format]: text.value,
      [FormErrorKeyword.Pattern]: text.value,
      [FormErrorKeyword.MinLength]: text.value,
    },
  }))
  return { cpfErrorPatterns }
}

/** A screen's text wins for its keyword; its texts for a widget replace that widget's defaults as a whole. */
export function mergeValidatorPatterns(defaults: FormErrorPatterns, own: FormErrorPatterns = {}): FormErrorPatterns {
  return {
    common: { ...defaults.common, ...own.common },
    byWidget: { ...defaults.byWidget, ...own.byWidget },
    byPattern: { ...defaults.byPattern, ...own.byPattern },
  }
}
