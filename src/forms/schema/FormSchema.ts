/**
 * Types a JSON Schema as the forms use it, and tells list fields and object fields from the rest.
 * A definition is either a boolean or a record of keywords, and it nests through keywords such as
 * `properties`, `items` and `allOf`. The two exported predicates share one comparison, which takes
 * any definition, even an absent one.
 */
export enum JsonSchemaType {
  String = 'string',
  Number = 'number',
  Integer = 'integer',
  Object = 'object',
  Array = 'array',
  Boolean = 'boolean',
  Null = 'null',
}

/** `true` accepts every value and `false` none. */
export type JsonSchemaDefinition = JsonSchema | boolean

export interface JsonSchema {
  $comment?: string
  $ref?: string
  $id?: string
  $schema?: string
  contentEncoding?: string
  contentMediaType?: string
  description?: string
  format?: string
  pattern?: string
  title?: string
  exclusiveMaximum?: number
  exclusiveMinimum?: number
  maximum?: number
  maxItems?: number
  maxLength?: number
  maxProperties?: number
  minimum?: number
  minLength?: number
  minItems?: number
  minProperties?: number
  multipleOf?: number
  readOnly?: boolean
  uniqueItems?: boolean
  writeOnly?: boolean
  const?: unknown
  default?: unknown
  additionalItems?: JsonSchemaDefinition
  additionalProperties?: JsonSchemaDefinition
  contains?: JsonSchemaDefinition
  not?: JsonSchemaDefinition
  then?: JsonSchemaDefinition
  if?: JsonSchemaDefinition
  else?: JsonSchemaDefinition
  allOf?: JsonSchemaDefinition[]
  anyOf?: JsonSchemaDefinition[]
  oneOf?: JsonSchemaDefinition[]
  definitions?: Record<string, JsonSchemaDefinition>
  patternProperties?: Record<string, JsonSchemaDefinition>
  properties?: Record<string, JsonSchemaDefinition>
  propertyNames?: Record<string, JsonSchemaDefinition>
  dependencies?: Record<string, JsonSchemaDefinition | string[]> | string[]
  enum?: unknown[]
  examples?: unknown[]
  items?: JsonSchemaDefinition | JsonSchemaDefinition[]
  required?: string[]
  /** A `JsonSchemaType`; servers write it in any letter case. */
  type?: string | string[]
}

/** What a form's data must look like. */
export interface FormSchema extends JsonSchema {
  /**
   * Optional in a plain schema but required here, because the form finds its fields under these
   * keys.
   */
  properties: Record<string, JsonSchemaDefinition>
}

/**
 * Booleans and absent schemas have no type. `String` also flattens a list: "Array" and ['array']
 * both compare as "array" and match, while ['array', 'null'] becomes "array,null" and matches
 * nothing. A missing type becomes "undefined", which is no member of the enum.
 */
function hasType(schema: JsonSchemaDefinition | undefined, type: JsonSchemaType): boolean {
  return typeof schema === 'object' && String(schema.type).toLowerCase() === type
}

/** A list field: its items are addressed as "field/0". */
export function isFormTypeArray(schema: JsonSchemaDefinition | undefined): boolean {
  return hasType(schema, JsonSchemaType.Array)
}

/** An object field: its parts are addressed as "field/part". */
export function isFormTypeObject(schema: JsonSchemaDefinition | undefined): boolean {
  return hasType(schema, JsonSchemaType.Object)
}
