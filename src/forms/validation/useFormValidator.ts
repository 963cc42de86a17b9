import { computed, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { FormSubmitMode, type FormErrorPatterns, type FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataObject } from '@/forms/schema/formValues'
import { formChecks, loadFormChecks, preloadFormChecks } from './formChecks'
import { groupErrorsByField } from './groupErrorsByField'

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
  const judgedData = shallowRef<FormDataObject>()

  // Derived, as the checks and their texts may still be on their way when the data is handed in.
  const errorEntries = computed(() => {
    if (validationDisabled || !judgedData.value || !formChecks.value) return []
    return formChecks.value.findFormErrors(judgedData.value, toValue(schema), toValue(uiSchema), toValue(errorPatterns))
  })

  /** The findings show on a touched field, or on a button that waits for good data. */
  const isWaitingForChecks = computed(
    () =>
      !formChecks.value &&
      (toValue(touched).size > 0 || toValue(uiSchema).submitMode === FormSubmitMode.DisabledByErrors),
  )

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
    judgedData.value = formData
  }

  function resetErrors() {
    judgedData.value = undefined
  }

  /** Acts at once, unless the findings matter and cannot be had yet. Rejects, without acting, if they never can. */
  async function whenChecked(action: () => void): Promise<void> {
    if (isWaitingForChecks.value) await loadFormChecks()
    action()
  }

  watch(isWaitingForChecks, (isWaiting) => isWaiting && preloadFormChecks(), { immediate: true })
  watch(() => JSON.stringify(toValue(schema)), resetErrors, { flush: 'sync' })

  return { validate, whenChecked, schemaErrors, haveAnyValidationErrors, resetErrors }
}
