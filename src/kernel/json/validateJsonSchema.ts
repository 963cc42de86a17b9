import { validate, type ValidationError } from 'jsonschema'

export type SchemaValidationError = Pick<ValidationError, 'name' | 'property' | 'path' | 'message' | 'argument'>

// Never fetched. Without an ordinary address to resolve against, the validator relies on URL parsing that only
// recent web views have.
const BASE_ADDRESS = 'https://schema.invalid/'

/** Throws when the schema itself is broken. The validator is heavy: import this file from lazily loaded code only. */
export function validateJsonSchema(value: unknown, schema: object): SchemaValidationError[] {
  // The validator lets `undefined` pass any schema unless a value is required.
  return validate(value, schema, { base: BASE_ADDRESS, required: true }).errors
}
