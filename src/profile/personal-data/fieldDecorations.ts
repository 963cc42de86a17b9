/*
 * Works out the icons, locks and buttons that profile fields get on top of the server's schema. An
 * option getter answers undefined for a field that should stay as it is; decorateFields asks one
 * getter about each field and puts the result into a copied schema, so the one passed in stays
 * unchanged.
 */
import { CustomerFieldType } from '@/api/enums/auth'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import type { FormFieldOptions, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { mapRecord } from '@/kernel/values/reshapeRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { SystemIconName } from '@/vocabulary/icons/SystemIconName'
import type { ProfileSchema } from './useProfileSchema'

const checkIconName = SystemIconName.CHECK_FILLED

export const isCpfField = (id: string) => id === CustomerFieldType.CPF

/**
 * A phone value is an object and would count as filled even with no number in it, so its suffix
 * decides: { prefix: '1', suffix: '' } is no value.
 */
export function hasFieldDefaultValue({ default: value }: FormUiSchemaField): boolean {
  return Boolean(isPartialFormPhoneValue(value) ? value.suffix : value)
}

export const getFieldVerificationRequired = ({ options }: FormUiSchemaField) =>
  options?.isVerificationRequired === 'true'

export function getCpfOptions(field: FormUiSchemaField, isEditMode: boolean): FormFieldOptions | undefined {
  // Only the string 'false' counts as verified here. A missing option gives no tick, whereas
  // getContactOptions takes a missing one as confirmed.
  const isVerified = hasFieldDefaultValue(field) && field.options?.isVerificationRequired === 'false'
  if (isVerified && isEditMode) return undefined
  return { allowDisabledSuffix: true, suffixIconName: isVerified ? checkIconName : undefined }
}

/** A contact is never typed over: it shows a tick or asks to be confirmed, and in edit mode a pencil opens its step. */
export function getContactOptions(
  field: FormUiSchemaField,
  { isEditMode, isEditable }: { isEditMode: boolean; isEditable: boolean },
): FormFieldOptions | undefined {
  const { $t } = useI18n()
  if (isEditMode) {
    return {
      disabled: true,
      clickableIcon: isEditable,
      allowDisabledSuffix: isEditable,
      suffixIconName: isEditable ? SystemIconName.PENCIL : undefined,
      suffixIconTitle: $t('TOVU_PERSONAL_DATA_CHANGE_CONTACT', { contact: field.title ?? '' }),
    }
  }
  // An empty contact outside edit mode is not locked here, so its schema options stay in force.
  if (!hasFieldDefaultValue(field)) return undefined
  const isConfirmed = !getFieldVerificationRequired(field)
  return {
    disabled: true,
    clickableIcon: false,
    allowDisabledSuffix: isConfirmed,
    suffixIconName: isConfirmed ? checkIconName : undefined,
    suffixButtonLabel: isConfirmed ? undefined : $t('TOVU_PERSONAL_DATA_INPUT_APPROVE_BUTTON'),
  }
}

/** Merges further options into the fields for which `getOptions` has some. */
export function decorateFields(
  { schema, uiSchema }: ProfileSchema,
  getOptions: (id: string, field: FormUiSchemaField) => FormFieldOptions | undefined,
): ProfileSchema {
  const fields = mapRecord(uiSchema.fields ?? {}, (field, id) => {
    const options = getOptions(id, field)
    // The new options come last and win, even when undefined: a suffixIconName of undefined clears
    // an icon that the schema had set.
    return options ? { ...field, options: { ...field.options, ...options } } : field
  })
  return { schema, uiSchema: { ...uiSchema, fields } }
}

/** Splits the customer's number by the prefix that the form's field shows. */
export function getConfirmationPhoneInput(phone: string, field?: FormUiSchemaField): PhoneNumberInput {
  const digits = phone.replace(/^\+/, '')
  const prefix = (isPartialFormPhoneValue(field?.default) && field.default.prefix) || ''
  // With prefix '1', '+14165550177' becomes '1' and '4165550177'. A number with another prefix
  // goes whole into the suffix, and an empty prefix matches every number with the same result.
  return digits.startsWith(prefix) ? { prefix, suffix: digits.slice(prefix.length) } : { prefix: '', suffix: digits }
}
