import { type Schema, validate } from 'jsonschema'

/** The validator is heavy: import this file from lazily loaded code only. */
export function isDataValidJsonSchema<T = unknown>(value: unknown, schema: Schema): value is T {
  try {
    // The validator lets `undefined` pass any schema unless a value is required.
    return validate(value, schema, { required: true }).valid
  } catch {
    // Nothing is valid against a broken schema.
    return false
  }
}
