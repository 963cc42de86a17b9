import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormSchema } from '@/forms/schema/FormSchema'
import { FormSubmitMode, type FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataMap } from '@/forms/schema/formValues'
import { PhoneSubfields } from '@/forms/schema/phoneValue'
import { getIgnoredFields } from '@/forms/schema/uiFields'
import { isEmptyValue } from './formDataMap'
import type { FormSchemas } from './useFormData'

interface ReadyStateOptions extends FormSchemas {
  formDataMap: MaybeRefOrGetter<FormDataMap>
  hasErrors: MaybeRefOrGetter<boolean>
  validationDisabled: boolean
}

/** One part or item fills a field; but a phone's dialling code and country are there before any number is. */
function getFilledFields(dataMap: FormDataMap): Set<string> {
  return new Set(
    Object.entries(dataMap).flatMap(([key, value]) => {
      const { field, part } = splitDataKey(key)
      return isEmptyValue(value) || part === PhoneSubfields.PREFIX || part === PhoneSubfields.COUNTRY_CODE ? [] : field
    }),
  )
}

/** Hidden and disabled fields do not count, as the customer could never fill them. */
function haveEmptyRequiredFields({ required = [] }: FormSchema, uiSchema: FormUiSchema, dataMap: FormDataMap): boolean {
  const ignored = getIgnoredFields(uiSchema)
  const filled = getFilledFields(dataMap)
  return required.some(
    (name) => !filled.has(name) && !ignored.has(name) && !uiSchema.fields?.[name]?.isIgnoredByDisableCounter,
  )
}

/** Whether the form's button can be pressed. */
export function useIsFormReady({ schema, uiSchema, formDataMap, hasErrors, validationDisabled }: ReadyStateOptions) {
  return computed(() => {
    if (validationDisabled) return true
    const ui = toValue(uiSchema)
    const isAllowed = !ui.submitButton?.disabled
    switch (ui.submitMode ?? FormSubmitMode.AlwaysEnabled) {
      case FormSubmitMode.AlwaysEnabled:
        return isAllowed
      case FormSubmitMode.DisabledByErrors:
        return isAllowed && !toValue(hasErrors) && !haveEmptyRequiredFields(toValue(schema), ui, toValue(formDataMap))
      default:
        throw new Error('incorrect submit mode')
    }
  })
}
