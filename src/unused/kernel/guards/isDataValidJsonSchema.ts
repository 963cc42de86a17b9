import type { Schema } from 'jsonschema'
import { validateJsonSchema } from '@/kernel/json/validateJsonSchema'

/** The validator is heavy: import this file from lazily loaded code only. */
export function isDataValidJsonSchema<T = unknown>(value: unknown, schema: Schema): value is T {
  try {
    return validateJsonSchema(value, schema).length === 0
  } catch {
    // Nothing is valid against a broken schema.
    return false
  }
}
