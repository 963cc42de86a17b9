/*
 * Guards values of unknown origin by testing the properties that engine fields share, whatever
 * their widget.
 */
import { FormFieldTouchedStrategy, type FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { isFormDataValue } from '@/forms/schema/formValues'
import { isFormWidget } from '@/forms/schema/uiFields'
import { isObject, isOptionalBoolean, isOptionalString, isRecord, isUndefined } from '@/kernel/guards/guards'

export function isFormUiSchemaFieldCommon(value: unknown): value is FormUiSchemaField {
  if (!isRecord(value)) return false
  const { title, hintMessage, id, disabled, hidden, shortWidth, autofocus, isIgnoredByDisableCounter } = value
  // Each clause accepts undefined, so a missing property does not fail the check, while one of the
  // wrong type does. That is why undefined heads the list of touched strategies. Properties not
  // named here, such as labels, are not examined.
  return (
    [title, hintMessage, id].every(isOptionalString) &&
    [disabled, hidden, shortWidth, autofocus, isIgnoredByDisableCounter].every(isOptionalBoolean) &&
    [undefined, ...Object.values(FormFieldTouchedStrategy)].some((strategy) => strategy === value.touchedStrategy) &&
    (isUndefined(value.options) || isObject(value.options)) &&
    (isUndefined(value.widget) || isFormWidget(value.widget)) &&
    (isUndefined(value.default) || isFormDataValue(value.default))
  )
}
