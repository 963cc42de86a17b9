/*
 * Runs the checks for dates, files, patterns and e-mail symbols, then the schema validator, and
 * merges what they find into one flat list of key and error pairs. All of them share the same
 * merged texts. A part of a field keeps its own key here; grouping by field is left to the caller.
 */
import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormErrorValue } from '@/forms/schema/formErrors'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormErrorPatterns, FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataObject } from '@/forms/schema/formValues'
import { getIgnoredFields } from '@/forms/schema/uiFields'
import { mergeValidatorPatterns } from './errorPatterns'
import { getDateErrors, getEmailSymbolsErrors, getFileErrors, getPatternErrors } from './fieldChecks'
import { createErrorMapper, getErrorsFromSchemaErrors, runSchemaValidator } from './schemaErrors'

/** Each faulty data key with its text. Forms reach this through `formChecks`: it brings the schema validator along. */
export function findFormErrors(
  formData: FormDataObject,
  schema: FormSchema,
  uiSchema: FormUiSchema,
  errorPatterns: FormErrorPatterns,
): [key: string, error: FormErrorValue][] {
  const fields = uiSchema.fields ?? {}
  const patterns = mergeValidatorPatterns(errorPatterns, uiSchema.validatorErrorPatterns)
  const ignoredFields = getIgnoredFields(uiSchema)
  // Later spreads win: if a field check and the schema both fault "a", the schema's text stays.
  // The filter goes by the field of the key, so ignoring a field also drops the errors of its
  // parts.
  return Object.entries({
    ...getDateErrors(formData, fields, patterns),
    ...getFileErrors(formData, fields, patterns),
    ...getPatternErrors(formData, fields, patterns),
    ...getEmailSymbolsErrors(formData, fields, patterns),
    ...getErrorsFromSchemaErrors(runSchemaValidator(formData, schema), createErrorMapper(uiSchema, patterns)),
  }).filter(([key]) => !ignoredFields.has(splitDataKey(key).field))
}
