/** A text; the texts of an object field's parts; or those of a list field's items, index by index. */
export type FormErrorValue = string | Record<string, string> | (string | undefined)[]

export type FormErrors = Record<string, FormErrorValue>

export interface FormCustomError {
  message: string
  /** The value that the server refused: the message shows only while the field holds it. */
  value: string
}

/** The server's errors by data-map key. A phone's key is its "suffix" part, a file's value is its name. */
export type FormCustomErrors = Record<string, FormCustomError[]>

function mergeItems(first: FormErrorValue | undefined, second: (string | undefined)[]): (string | undefined)[] {
  // The list may have holes, which `map` would skip.
  return Array.from(second, (error, index) => {
    if (error) return error
    if (Array.isArray(first)) return first[index]
    return typeof first === 'string' ? first : undefined
  })
}

/** `second` wins, except that its empty list items let those of `first` through. */
export function mergeErrors(first: FormErrors | null | undefined, second: FormErrors | null | undefined): FormErrors {
  const merged = { ...first }
  for (const [field, error] of Object.entries(second ?? {})) {
    merged[field] = Array.isArray(error) ? mergeItems(merged[field], error) : error
  }
  return merged
}
