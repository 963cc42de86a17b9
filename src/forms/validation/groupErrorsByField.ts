import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormErrors, FormErrorValue } from '@/forms/schema/formErrors'
import { isFormTypeArray, type FormSchema } from '@/forms/schema/FormSchema'
import { isString } from '@/kernel/guards/guards'

/** Puts the texts of parts into a record and those of items into a list. A text for the whole field wins over both. */
export function groupErrorsByField(entries: Iterable<[key: string, FormErrorValue]>, schema: FormSchema): FormErrors {
  const errors: FormErrors = {}
  for (const [key, error] of entries) {
    const { field, part } = splitDataKey(key)
    const known = errors[field]
    if (part === undefined || !isString(error)) {
      errors[field] = error
    } else if (isString(known)) {
      continue
    } else if (Array.isArray(known) || isFormTypeArray(schema.properties?.[field])) {
      const items = Array.isArray(known) ? [...known] : []
      items[Number.parseInt(part, 10)] = error
      errors[field] = items
    } else {
      errors[field] = { ...known, [part]: error }
    }
  }
  return errors
}

/** Screens test an output's errors against null. */
export function getErrorsMapForOutput(errors: FormErrors): FormErrors | null {
  return Object.keys(errors).length > 0 ? { ...errors } : null
}
