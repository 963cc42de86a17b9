import { computed, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormErrorPatterns, FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataObject } from '@/forms/schema/formValues'
import { getIgnoredFields } from '@/forms/schema/uiFields'
import type { SchemaValidationError } from '@/kernel/json/validateJsonSchema'
import { mergeValidatorPatterns } from './errorPatterns'
import { getDateErrors, getEmailSymbolsErrors, getFileErrors, getPatternErrors } from './fieldChecks'
import { groupErrorsByField } from './groupErrorsByField'
import { createErrorMapper, getErrorsFromSchemaErrors, runSchemaValidator } from './schemaErrors'

interface FormValidatorOptions {
  schema: MaybeRefOrGetter<FormSchema>
  uiSchema: MaybeRefOrGetter<FormUiSchema>
  errorPatterns: MaybeRefOrGetter<FormErrorPatterns>
  touched: MaybeRefOrGetter<ReadonlySet<string>>
  validationDisabled: boolean
}

export function useFormValidator({
  schema,
  uiSchema,
  errorPatterns,
  touched,
  validationDisabled,
}: FormValidatorOptions) {
  // The findings are kept without their texts, which may still be on their way.
  const lastRun = shallowRef<{ formData: FormDataObject; errors: SchemaValidationError[] }>()

  const errorEntries = computed(() => {
    if (validationDisabled || !lastRun.value) return []
    const { formData, errors } = lastRun.value
    const ui = toValue(uiSchema)
    const fields = ui.fields ?? {}
    const patterns = mergeValidatorPatterns(toValue(errorPatterns), ui.validatorErrorPatterns)
    const ignoredFields = getIgnoredFields(ui)
    return Object.entries({
      ...getDateErrors(formData, fields, patterns),
      ...getFileErrors(formData, fields, patterns),
      ...getPatternErrors(formData, fields, patterns),
      ...getEmailSymbolsErrors(formData, fields, patterns),
      ...getErrorsFromSchemaErrors(errors, createErrorMapper(ui, patterns)),
    }).filter(([key]) => !ignoredFields.has(splitDataKey(key).field))
  })

  /** The errors of the touched fields. */
  const schemaErrors = computed(() => {
    const keys = toValue(touched)
    const entries = errorEntries.value.filter(([key]) => keys.has(key) || keys.has(splitDataKey(key).field))
    return groupErrorsByField(entries, toValue(schema))
  })

  /** Untouched fields count too. */
  const haveAnyValidationErrors = computed(() => errorEntries.value.length > 0)

  /** Always judges every field, as one value can make another required. */
  function validate(formData: FormDataObject) {
    lastRun.value = { formData, errors: runSchemaValidator(formData, toValue(schema)) }
  }

  function resetErrors() {
    lastRun.value = undefined
  }

  watch(() => JSON.stringify(toValue(schema)), resetErrors, { flush: 'sync' })

  return { validate, schemaErrors, haveAnyValidationErrors, resetErrors }
}
