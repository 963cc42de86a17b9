/*
 * Builds the support request form from plain data: the list of feedback types, the form's state
 * and the texts to prefill. The type list is first split into keys and labels; the keys limit what
 * the schema accepts, and the labels name the same keys in the select box. Nothing here holds
 * state, so a caller recomputes the parts whenever their inputs change.
 */
import { FormState } from '@/forms/schema/FormState'
import type { FeedbackType } from '@/api/types/support/feedback'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { emailPattern } from '@/kernel/text/emailPattern'
import type { TranslationFunction } from '@/stores/i18n/translator'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { FormControlType } from '@/forms/schema/FormControlType'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

/**
 * A failed request gets the same label as an untouched form, so the button offers sending again.
 */
const BUTTON_KEYS = {
  [FormState.INITIAL]: 'JSPNAV_CNT_SEND',
  [FormState.ERROR]: 'JSPNAV_CNT_SEND',
  [FormState.PENDING]: 'TOVU_FEEDBACK_SENDING_BTN',
  [FormState.SUCCESS]: 'JS_FEEDBACK_SUCCESS_TITLE',
}

/**
 * Entries without a key or title are left out. A type with key 7 and title "Bets" gives types {
 * "7": "Bets" } and typesArray ["7"]. The array is kept besides the object because JavaScript
 * objects list integer-like keys in ascending order, which would lose the order of the input.
 */
export function getFeedbackTypesForSchema(feedbackTypes: readonly FeedbackType[]) {
  const entries = feedbackTypes.flatMap(({ key, title }) => (key && title ? [[String(key), title] as const] : []))
  return { types: Object.fromEntries(entries), typesArray: entries.map(([key]) => key) }
}

/**
 * With no types yet, the enum holds the single entry "0", so the list of allowed values is never
 * empty.
 */
export function getSchema(typeKeys: string[]): FormSchema {
  return {
    type: 'object',
    required: ['email', 'type', 'description'],
    properties: {
      email: { type: 'string', pattern: emailPattern },
      type: { type: 'string', enum: typeKeys.length > 0 ? typeKeys : ['0'] },
      description: { type: 'string', maxLength: 1000 },
    },
  }
}

/**
 * The state touches only the submit button; the fields depend on the defaults and labels.
 */
export function getUiSchema(
  state: FormState,
  { email, description }: { email: string; description?: string },
  labels: Record<string, string>,
  $t: TranslationFunction,
): FormUiSchema {
  const typePlaceholder = $t('TOVU_FEEDBACK_FORM_THEME_PLACEHOLDER')
  return {
    order: ['email', 'type', 'description'],
    fields: {
      email: { title: $t('JSPNAV_CNT_YEMAIL'), widget: FormControlType.Email, default: email },
      type: {
        title: typePlaceholder,
        widget: FormControlType.Select,
        labels,
        options: { label: $t('TOVU_FEEDBACK_FORM_THEME_INPUT'), placeholder: typePlaceholder },
      },
      description: {
        title: $t('TOVU_FEEDBACK_FORM_COMMENT_INPUT'),
        widget: FormControlType.MultilineTextInput,
        default: description,
        options: { rowsMax: 3 },
      },
    },
    submitButton: {
      label: $t(BUTTON_KEYS[state]),
      iconName: state === FormState.SUCCESS ? CommonIconName.CHECK_FILLED : undefined,
    },
  }
}
