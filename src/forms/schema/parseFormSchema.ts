import type { FormSchema } from './FormSchema'
import { isFormSchema } from './schemaGuards'

/** Reads a schema that a server sent as JSON text. Throws when the text is no form schema. */
export function parseFormSchema(text: string): FormSchema {
  const schema: unknown = JSON.parse(text)
  if (!isFormSchema(schema)) throw new Error('jsonSchema should be of type FormSchema')
  return schema
}
