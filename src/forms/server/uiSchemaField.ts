import type { UiFormField } from '@/api/types/forms'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { isObject } from '@/kernel/guards/guards'
import { DecodeSymbol, DecodeValue } from '@/kernel/text/masking'
import { getUiFieldRawOptions, mapFieldRawOptions } from './fieldOptions'

export type FieldProperties = Record<string, unknown>

/** For each property of the engine's field, the property of the server's field that it is taken from. */
export type MappingKeys = Readonly<Partial<Record<keyof FormUiSchemaField, keyof UiFormField | ''>>>

export const defaultMappingKeys: MappingKeys = {
  default: 'defaultValue',
  disabled: 'disabled',
  title: 'title',
  hidden: 'hidden',
  widget: 'widget',
  labels: 'labels',
  options: 'options',
  hintMessage: 'hintMessage',
}

/** The default of a select whose country the form does not offer. */
const NOT_OFFERED = '-'

function decodeDefaultValue(value: unknown): string {
  const text = String(value || '')
  return new DecodeValue(text, {
    symbol: text.includes('+') ? DecodeSymbol.DEFAULT : DecodeSymbol.BULL,
  }).toDecodedString()
}

export function mapCommonFieldProperties(field: UiFormField, mappingKeys: MappingKeys): FieldProperties {
  const properties: FieldProperties = {}
  for (const [name, serverName] of Object.entries(mappingKeys)) {
    if (!serverName) continue
    const value = field[serverName]
    if (!Array.isArray(value)) properties[name] = value
    else if (value.length > 0) properties[name] = getUiFieldRawOptions(value)
  }
  if (field.encrypted) properties.default = decodeDefaultValue(properties.default)
  return properties
}

function modifyFieldPropertiesByWidget(field: FormUiSchemaField): FormUiSchemaField {
  switch (field.widget) {
    case FormControlType.Date:
    case FormControlType.DropListSelect:
      return field.title ? { ...field, options: { label: field.title, ...field.options } } : field
    case FormControlType.Select:
    case FormControlType.SelectWithSearch:
      return field.default === NOT_OFFERED ? { ...field, default: '' } : field
    case FormControlType.Phone:
      return { ...field, default: field.default ?? { prefix: '', suffix: '' } }
    default:
      return field
  }
}

/** An `options` member among the custom properties replaces the server's options; custom options only add to them. */
export function getUiSchemaField(
  commonProperties: FieldProperties,
  customProperties: FieldProperties = {},
  customOptions: FieldProperties = {},
): FormUiSchemaField {
  const { options: ownOptions, ...properties } = { ...commonProperties, ...customProperties }
  const { shortWidth, ...options } = mapFieldRawOptions({ ...(isObject(ownOptions) && ownOptions), ...customOptions })

  // The values are taken on trust: a field with an odd one still has to be shown and submitted.
  const field: FormUiSchemaField = {}
  Object.assign(field, mapFieldRawOptions(properties))
  if (shortWidth) field.shortWidth = true
  if (Object.keys(options).length > 0) field.options = options
  return modifyFieldPropertiesByWidget(field)
}
