/*
 * Shows errors that came back from the server for as long as they still apply. For each error key
 * the current value is read from the data map as text and compared with the value that was
 * refused; the messages that match are then grouped by field. As this happens in a computed, a
 * message goes when a reactive value is edited and returns when the refused value is typed again.
 */
import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import { getDataKey, splitDataKey } from '@/forms/schema/dataKeys'
import type { FormCustomErrors, FormErrors } from '@/forms/schema/formErrors'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataMap } from '@/forms/schema/formValues'
import { getPhoneExternalErrorValue, PhoneSubfields } from '@/forms/schema/phoneValue'
import { getIgnoredFields } from '@/forms/schema/uiFields'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isFile } from '@/kernel/media/FileUtils'
import { groupErrorsByField } from './groupErrorsByField'

interface ExternalErrorsOptions {
  customErrors: MaybeRefOrGetter<FormCustomErrors | null | undefined>
  schema: MaybeRefOrGetter<FormSchema>
  uiSchema: MaybeRefOrGetter<FormUiSchema>
  formDataMap: MaybeRefOrGetter<FormDataMap>
  validationDisabled: boolean
}

const isPhonePart = bindIsEnumValueType(PhoneSubfields)

/**
 * The result must have the same text form as the refused value, as the two are compared strictly.
 * Either part of a phone stands for the whole number: prefix "7" and suffix "900" give "7900",
 * whichever of them the error names.
 */
function getCurrentValueForErrorKey(dataMap: FormDataMap, key: string): string {
  const { field, part } = splitDataKey(key)
  if (isPhonePart(part)) {
    return getPhoneExternalErrorValue({
      prefix: dataMap[getDataKey(field, PhoneSubfields.PREFIX)],
      suffix: dataMap[getDataKey(field, PhoneSubfields.SUFFIX)],
    })
  }
  // A file is known by its name. Null and undefined become an empty text, while 0 stays "0".
  const value = dataMap[key]
  return isFile(value) ? value.name : String(value ?? '')
}

/** The server's errors whose fields still hold the value that was refused. */
export function getExternalErrorsRelatedToCurrentData(
  dataMap: FormDataMap,
  schema: FormSchema,
  customErrors: FormCustomErrors,
  ignoredFields: ReadonlySet<string>,
): FormErrors {
  const entries = Object.entries(customErrors).flatMap(([key, errors]): [string, string][] => {
    // Without the test for the key, a field that is not in the map would read as empty and match
    // an error refused for an empty value.
    if (!(key in dataMap) || ignoredFields.has(splitDataKey(key).field)) return []
    const currentValue = getCurrentValueForErrorKey(dataMap, key)
    // One key can carry errors for several refused values; the first that fits the current value
    // is shown, and an empty message counts as none.
    const message = errors.find(({ value }) => value === currentValue)?.message
    return message ? [[key, message]] : []
  })
  return groupErrorsByField(entries, schema)
}

export function useExternalErrors(options: ExternalErrorsOptions) {
  const externalErrors = computed<FormErrors>(() => {
    const customErrors = toValue(options.customErrors)
    if (options.validationDisabled || !customErrors) return {}
    return getExternalErrorsRelatedToCurrentData(
      toValue(options.formDataMap),
      toValue(options.schema),
      customErrors,
      getIgnoredFields(toValue(options.uiSchema)),
    )
  })
  return { externalErrors }
}
