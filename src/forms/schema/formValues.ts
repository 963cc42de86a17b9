import { isBoolean, isNumber, isObject, isString } from '@/kernel/guards/guards'
import { isObjectValues } from '@/kernel/guards/recordGuards'

/** Records, lists and files are the `object`s. */
export type FormDataValue = string | number | boolean | object

/** The values by field: the parts of an object field in a record, the items of a list field in a list. */
export type FormDataObject = Record<string, FormDataValue | null>

/** The values held flat, under "field", "field/part" or "field/0". An absent key means no value. */
export type FormDataMap = Record<string, FormDataValue | null>

/** What a widget tells its form with every input, change, focus and blur. */
export interface FormDataEvent {
  /** The key in the data map. */
  name: string
  /** Absent or null when cleared. */
  value?: FormDataValue | null
  /** The field that a part or an item belongs to; it becomes touched with the input. */
  fieldOriginalName?: string
}

export function isFormDataValue(value: unknown): value is FormDataValue {
  return isString(value) || isObject(value) || isBoolean(value) || isNumber(value)
}

export function isFormData(value: unknown): value is FormDataObject {
  return isObjectValues(isFormDataValue, value)
}
