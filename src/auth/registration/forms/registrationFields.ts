/*
 * Fits the fields of a registration form to the visitor's country and to the settings of the page.
 * getFormSelectorCountryCode reads the server's list of fields, while getDefaultCountryCode and
 * formatRegistrationFormFields work on the UI schema's fields, keyed by id. Formatting builds new
 * field objects and leaves the given ones as they were.
 */
import { CustomerFieldType } from '@/api/enums/auth'
import type { UiFormSchema } from '@/api/types/forms'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormFieldOptions, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { logger } from '@/kernel/logging/logger'
import { mapRecord } from '@/kernel/values/reshapeRecord'

const { COUNTRY_SELECT, CURRENCY_SELECT, EMAIL, NICKNAME } = CustomerFieldType

/** The form does not offer the visitor's country. */
export const countryDefaultNotAvailable = '-'

type Fields = Record<string, FormUiSchemaField>

/**
 * Without a country field the code comes back unchecked. With the labels BR and PT, 'PT' gives
 * 'PT' and 'US' gives '-'; if the select is disabled, both give 'BR', the first label, as the
 * visitor could not change it.
 */
export function getFormSelectorCountryCode(countryCode: string, uiSchema?: UiFormSchema | null): string {
  const select = uiSchema?.fields?.find(({ id }) => id === COUNTRY_SELECT)
  if (!select) return countryCode
  const offered = (select.labels ?? []).map(({ key }) => key)
  if (select.disabled) return offered[0] ?? countryDefaultNotAvailable
  return offered.includes(countryCode) ? countryCode : countryDefaultNotAvailable
}

/**
 * Unlike the function above, this gives undefined for a country that is not offered, so a caller
 * can fall back with a plain check.
 */
export function getDefaultCountryCode(countryCode: string, fields?: Fields): string | undefined {
  return fields?.[COUNTRY_SELECT]?.labels?.[countryCode] ? countryCode : undefined
}

export function stringToBoolean(text: string): boolean {
  try {
    // Reads any JSON, not just the two words: 'True' and '1' give true, '0' and 'null' give false.
    // A text that is no JSON, such as 'yes', throws here and ends as false.
    return Boolean(JSON.parse(text.toLowerCase()))
  } catch {
    logger.info('Unable to parse string to boolean')
    return false
  }
}

export function addCustomFormFieldProps({
  field,
  customProps,
  customOptions,
}: {
  field: FormUiSchemaField
  customProps?: FormUiSchemaField
  customOptions?: FormFieldOptions
}): FormUiSchemaField {
  // Options are merged key by key, with the custom ones winning. Options placed inside customProps
  // are lost, so they belong in customOptions.
  return { ...field, ...customProps, options: { ...field.options, ...customOptions } }
}

export interface RegistrationFieldsFormat {
  fields?: Fields
  selectedCountryCode?: string
  defaultCountryCode?: string
  isRegistrationDisabled?: boolean
  defaultEmail?: string
  defaultNickname?: string
  /** The country and the currency share a line. */
  useShortCurrencyLabel?: boolean
}

export function formatRegistrationFormFields({ fields = {}, ...format }: RegistrationFieldsFormat): Fields {
  const { useShortCurrencyLabel: useShortLabel } = format
  // An empty selected code counts as none and falls back to the default.
  const countryCode = format.selectedCountryCode || format.defaultCountryCode
  const optionsByWidget: Partial<Record<FormControlType, FormFieldOptions>> = {
    [FormControlType.AutocompleteAddress]: { countryCode },
    [FormControlType.CurrencySelect]: { countryCode, useShortLabel },
  }
  const defaults: Partial<Record<string, string>> = { [EMAIL]: format.defaultEmail, [NICKNAME]: format.defaultNickname }
  // Without a country field there is no line to share, so a currency select alone keeps its full
  // width.
  const sharesLine = (id: string) => COUNTRY_SELECT in fields && (id === COUNTRY_SELECT || id === CURRENCY_SELECT)

  // A missing or empty default leaves the field's own in place. A disabled registration disables
  // every field; otherwise each keeps its own flag.
  return mapRecord(fields, (field, id) =>
    addCustomFormFieldProps({
      field,
      customOptions: field.widget && optionsByWidget[field.widget],
      customProps: {
        ...(defaults[id] && { default: defaults[id] }),
        ...(useShortLabel && sharesLine(id) && { shortWidth: true }),
        disabled: format.isRegistrationDisabled || field.disabled,
      },
    }),
  )
}
