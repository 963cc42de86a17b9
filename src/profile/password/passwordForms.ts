/*
 * Describes the password forms in two halves: the schemas say which values are valid, and
 * getPasswordUiSchema says how the fields look in each mode. The halves meet by field name, so a
 * renamed property has to change in both.
 */
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormSchema, JsonSchema } from '@/forms/schema/FormSchema'
import { FormFieldTouchedStrategy, type FormUiSchema, type FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { useI18n } from '@/stores/i18n/useI18n'
import type { PasswordMode } from './usePasswordMode'

/**
 * Each lookahead scans from the start, so the letter and the digit may stand in either order:
 * 'abcdefg1' passes, 'abcdefgh' lacks a digit and 'abc1' is too short.
 */
const NEW_PASSWORD: JsonSchema = { type: 'string', minLength: 8, pattern: '^(?=.*[a-zA-Z])(?=.*[0-9]).*$' }

/**
 * The required list is taken from the properties, so a field added to a form is mandatory at once,
 * and unknown fields are refused.
 */
function requireAll(properties: Record<string, JsonSchema>): FormSchema {
  return { type: 'object', required: Object.keys(properties), properties, additionalProperties: false }
}

/** That of a change comes from the server. */
export const PASSWORD_SCHEMAS = {
  confirm: requireAll({ currentPassword: { type: 'string', minLength: 3 } }),
  create: requireAll({ newPassword: NEW_PASSWORD, confirmPassword: NEW_PASSWORD }),
}

export function getPasswordUiSchema(mode: PasswordMode): FormUiSchema {
  const { $t } = useI18n()
  // The autocomplete value lets the browser fill in the saved password here, while the one in
  // fresh lets it suggest a new one.
  const current = (placeholder: string): FormUiSchemaField => ({
    widget: FormControlType.Password,
    title: $t('JSPACC_REG_OLD_PWD'),
    options: { autocomplete: 'current-password', placeholder, hideValidation: true },
  })
  const fresh = (title: string, placeholder: string): FormUiSchemaField => ({
    widget: FormControlType.Password,
    title,
    touchedStrategy: FormFieldTouchedStrategy.Change,
    options: { autocomplete: 'new-password', placeholder },
  })

  const placeholder = $t('TOVU_PASSWORD_INPUT_PLACEHOLDER')
  const submitButton = { label: mode === 'create' ? $t('TOVU_LABEL_SAVE') : $t('JSPACC_SETT_SAVE') }
  // The fields of all modes are built and one set is picked. The Record type makes a new mode
  // without fields a compile error.
  const fields: Record<PasswordMode, FormUiSchema['fields']> = {
    confirm: { currentPassword: current($t('TOVU_PASSWORD_CHANGE_CURRENT_PLACEHOLDER')) },
    create: {
      newPassword: fresh($t('JSPACC_SETT_NEWPWD'), placeholder),
      confirmPassword: fresh($t('TOVU_CONFIRM_PASSWORD'), placeholder),
    },
    change: {
      oldPassword: current(placeholder),
      newPassword: fresh($t('JSPACC_SETT_NEWPWD'), $t('TOVU_NEW_PASSWORD_INPUT_PLACEHOLDER')),
    },
  }
  return { fields: fields[mode], submitButton }
}
