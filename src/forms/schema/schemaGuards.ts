/*
 * Decides at run time whether an unknown value is a JSON Schema, and whether it can describe a
 * form. A table pairs the keywords with checks; it is turned into a record on first use and then
 * shared by both exported guards. Nested definitions come back to `isJsonSchema`, so one table
 * serves every depth. The form guard differs at the top level alone, where `properties` becomes
 * mandatory.
 */
import {
  isBoolean,
  isOptionalArray,
  isOptionalBoolean,
  isOptionalNumber,
  isOptionalString,
  isRecord,
  isUndefined,
} from '@/kernel/guards/guards'
import { isArrayOf, isArrayOfStrings } from '@/kernel/guards/listGuards'
import { isObjectValues } from '@/kernel/guards/recordGuards'
import type { FormSchema, JsonSchema, JsonSchemaDefinition } from './FormSchema'

type Check = (value: unknown) => boolean

/** For each keyword, the checks of which its value must pass at least one. */
type KeywordGuards = Readonly<Record<string, readonly Check[]>>

/**
 * Calls itself through `isJsonSchema` as deep as the schema nests, so the value must not contain
 * itself; parsed JSON cannot.
 */
const isDefinition = (value: unknown): value is JsonSchemaDefinition => isBoolean(value) || isJsonSchema(value)
const isDefinitionList: Check = (value) => isArrayOf(isDefinition, value)
const isDefinitionMap: Check = (value) => isObjectValues(isDefinition, value)
const isDependencyMap: Check = (value) => isObjectValues([isDefinition, isArrayOfStrings], value)

/**
 * An absent keyword reaches its checks as undefined, so every row needs a check that accepts it.
 * The key type rejects a misspelt keyword, but does not notice one left out of the table, whose
 * value would then go unchecked.
 */
const KEYWORD_ROWS: readonly (readonly [keywords: readonly (keyof JsonSchema)[], checks: readonly Check[]])[] = [
  [['$comment', '$ref', '$id', '$schema', 'contentEncoding', 'contentMediaType'], [isOptionalString]],
  [['description', 'format', 'pattern', 'title'], [isOptionalString]],
  [['exclusiveMaximum', 'exclusiveMinimum', 'maximum', 'maxItems', 'maxLength', 'maxProperties'], [isOptionalNumber]],
  [['minimum', 'minLength', 'minItems', 'minProperties', 'multipleOf'], [isOptionalNumber]],
  [['readOnly', 'uniqueItems', 'writeOnly'], [isOptionalBoolean]],
  [['const', 'default'], [() => true]],
  [
    ['additionalItems', 'additionalProperties', 'contains', 'not', 'then', 'if', 'else'],
    [isUndefined, isDefinition],
  ],
  [
    ['allOf', 'anyOf', 'oneOf'],
    [isUndefined, isDefinitionList],
  ],
  [
    ['definitions', 'patternProperties', 'properties', 'propertyNames'],
    [isUndefined, isDefinitionMap],
  ],
  [['dependencies'], [isUndefined, isDependencyMap, isArrayOfStrings]],
  [['enum', 'examples'], [isOptionalArray]],
  [['items'], [isUndefined, isDefinition, isDefinitionList]],
  [['required'], [isUndefined, isArrayOfStrings]],
  [['type'], [isOptionalString, isArrayOfStrings]],
]

/**
 * Built by the first call and kept for the later ones. Callers share this record, so a variation
 * needs a copy, as in `isFormSchema`.
 */
let keywordGuards: KeywordGuards | undefined

export function getSchemaKeywordGuards(): KeywordGuards {
  return (keywordGuards ??= Object.fromEntries(
    KEYWORD_ROWS.flatMap(([keywords, checks]) => keywords.map((keyword) => [keyword, checks])),
  ))
}

/**
 * Follows the order of the table and not that of the schema: if `required` and `maxLength` are
 * both wrong, `maxLength` is the one returned.
 */
function findInvalidKeyword(schema: Record<string, unknown>, guards: KeywordGuards): string | undefined {
  return Object.entries(guards).find(([keyword, checks]) => !checks.some((check) => check(schema[keyword])))?.[0]
}

/** Keywords that the table does not know are ignored. */
export function isJsonSchema(value: unknown): value is JsonSchema {
  return isRecord(value) && !findInvalidKeyword(value, getSchemaKeywordGuards())
}

/** A JSON Schema that has `properties`. Names the first bad keyword on the console. */
export function isFormSchema(value: unknown): value is FormSchema {
  if (!isRecord(value)) return false
  // The replaced entry no longer accepts undefined, so { type: 'object' } fails with "properties".
  // Nested schemas are still checked with the shared table and may omit it.
  const keyword = findInvalidKeyword(value, { ...getSchemaKeywordGuards(), properties: [isDefinitionMap] })
  // oxlint-disable-next-line no-console -- for whoever writes the schema, on any network
  if (keyword) console.warn('Invalid FormSchemasJSON field:', keyword, value[keyword])
  return !keyword
}
