import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormErrorPatterns, FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataObject } from '@/forms/schema/formValues'
import { getWidget } from '@/forms/schema/uiFields'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { validateJsonSchema, type SchemaValidationError } from '@/kernel/json/validateJsonSchema'
import { logger } from '@/kernel/logging/logger'

export interface FormError {
  keyword: string
  message: string
  field: string
  /** The path below the form data, joined by "/". */
  dataPath: string
}

type ErrorMapper = (error: SchemaValidationError) => FormError

const hasErrorKeyword = bindIsEnumValueType(FormErrorKeyword)

const reportedSchemas = new WeakSet<FormSchema>()

/** A broken schema finds no errors: the customer can go on, and the server judges the data. */
export function runSchemaValidator(formData: FormDataObject, schema: FormSchema): SchemaValidationError[] {
  try {
    // An "allOf" error only announces those that follow it, and would hide their texts.
    return validateJsonSchema(formData, schema).filter(({ name }) => name !== 'allOf')
  } catch (error) {
    if (!reportedSchemas.has(schema)) logger.error('A form schema cannot be validated against', normalizeError(error))
    reportedSchemas.add(schema)
    return []
  }
}

/** The validator blames the object for a missing property; the customer must see it on the missing field. */
function normalizeDataPath({ path, name, argument }: SchemaValidationError): string {
  return (name === FormErrorKeyword.Required && argument ? [...path, argument] : path).join('/')
}

function getErrorPattern(
  { byPattern, byWidget, common }: FormErrorPatterns,
  widget: FormControlType,
  { name, argument }: SchemaValidationError,
): string | undefined {
  if (!hasErrorKeyword(name)) return undefined
  const patternText = name === FormErrorKeyword.Pattern ? byPattern?.[widget]?.[String(argument)] : undefined
  return patternText || byWidget?.[widget]?.[name] || common?.[name]
}

/** In an error text "{label}" stands for the field's title and "{limit}" for the keyword's number. */
function getErrorMessage(text: string, label: string, { argument }: SchemaValidationError): string {
  return text.replace(/\{(label|limit)\}/g, (_placeholder, name) => (name === 'label' ? label : String(argument)))
}

export function createErrorMapper({ fields }: FormUiSchema, patterns: FormErrorPatterns): ErrorMapper {
  return (error) => {
    const dataPath = normalizeDataPath(error)
    const { field } = splitDataKey(dataPath)
    const uiField = fields?.[field]
    const text = getErrorPattern(patterns, getWidget(uiField), error)
    const message = text
      ? getErrorMessage(text, uiField?.title || field, error)
      : error.message.replace(error.property, 'field')
    return { keyword: error.name, message, field, dataPath }
  }
}

/** One text for each data path: that it is required, else the validator's first complaint. */
export function getErrorsFromSchemaErrors(
  errors: readonly SchemaValidationError[],
  mapError: ErrorMapper,
): Record<string, string> {
  const formErrors = errors.map(mapError)
  const required = formErrors.filter(({ keyword }) => keyword === FormErrorKeyword.Required)
  const messages = new Map<string, string>()
  for (const { dataPath, message } of [...required, ...formErrors]) {
    if (!messages.has(dataPath)) messages.set(dataPath, message)
  }
  return Object.fromEntries(messages)
}
