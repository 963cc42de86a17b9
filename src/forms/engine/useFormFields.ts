/*
 * Turns a schema, a UI schema, the form's data and its errors into one list of fields with the
 * props for their widgets and for the frames around them. The UI schema decides which fields exist
 * and in what order; the schema only adds limits. The list is a single computed, so a change in
 * any of the four sources builds it anew, and this code only reads them.
 */
import { computed, toValue, type Ref } from 'vue'
import type { FormControlType } from '@/forms/schema/FormControlType'
import type { FormErrors } from '@/forms/schema/formErrors'
import type { JsonSchemaDefinition } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataObject } from '@/forms/schema/formValues'
import { getOwn } from '@/forms/schema/getOwn'
import { getWidget, isFieldHidden } from '@/forms/schema/uiFields'
import type { FormWidgetExtraProperties, FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import type { FormSchemas } from './useFormData'

export interface FormField {
  /** The field's name. */
  id: string
  widget: FormControlType
  widgetProps: FormWrapperWidgetProps
  fieldProps: { hidden: boolean; shortWidth?: boolean }
}

interface FormFieldsOptions extends FormSchemas {
  formData: Readonly<Ref<FormDataObject>>
  errors: Readonly<Ref<FormErrors>>
}

/**
 * An id is listed once, at its first place: the order a, b, a gives a, b. An id that `fields`
 * lacks still gets an entry with an empty field, while a field that a given order leaves out is
 * not listed.
 */
function getWidgetTypeList({ fields = {}, order = Object.keys(fields) }: FormUiSchema) {
  return [...new Set(order)].map((id) => {
    const field = getOwn(fields, id) ?? {}
    return { id, field, widget: getWidget(field) }
  })
}

/**
 * A property may also be a plain boolean, which carries no limits: `false` goes out with
 * `!property`, and `true` needs its own check before the destructuring.
 */
function getFormWidgetSchemaProperties(property: JsonSchemaDefinition | undefined): FormWidgetExtraProperties {
  if (!property || property === true) return {}
  const { minLength, maxLength, pattern } = property
  return { enum: property.enum, minLength, maxLength, pattern }
}

export function useFormFields({ schema, uiSchema, formData, errors }: FormFieldsOptions) {
  const fields = computed(() =>
    getWidgetTypeList(toValue(uiSchema)).map(({ id, field, widget }): FormField => ({
      id,
      widget,
      widgetProps: {
        name: id,
        value: getOwn(formData.value, id) ?? undefined,
        error: getOwn(errors.value, id),
        title: field.title,
        hintMessage: field.hintMessage,
        disabled: field.disabled,
        options: field.options,
        extraProperties: {
          ...getFormWidgetSchemaProperties(toValue(schema).properties?.[id]),
          labels: field.labels,
          formData: formData.value,
        },
      },
      fieldProps: { hidden: isFieldHidden(field), shortWidth: field.shortWidth },
    })),
  )
  return { fields }
}
