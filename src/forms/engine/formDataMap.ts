/*
 * Turns a form's defaults into the flat map that holds its values, folds that map into the nested
 * object that screens receive, and carries the map over to new defaults. A key is a field name, or
 * a field and a part such as "phone/prefix". The functions build new maps and leave their
 * arguments as they were. The caller must keep the defaults that it applied last, since an edit is
 * recognised only by its difference from them.
 */
import { getDataKey, splitDataKey } from '@/forms/schema/dataKeys'
import {
  isFormTypeArray,
  isFormTypeObject,
  type FormSchema,
  type JsonSchemaDefinition,
} from '@/forms/schema/FormSchema'
import type { FormUiSchema, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { isFormDataValue, type FormDataEvent, type FormDataMap, type FormDataObject } from '@/forms/schema/formValues'
import { getOwn } from '@/forms/schema/getOwn'
import { isObject } from '@/kernel/guards/guards'
import { isFile } from '@/kernel/media/FileUtils'

function getSchemaProperties(schema: FormSchema) {
  return Object.entries(schema.properties ?? {})
}

export function getObjectTypeFields(schema: FormSchema): Set<string> {
  return new Set(getSchemaProperties(schema).flatMap(([name, property]) => (isFormTypeObject(property) ? name : [])))
}

export function getArrayTypeFields(schema: FormSchema): Set<string> {
  return new Set(getSchemaProperties(schema).flatMap(([name, property]) => (isFormTypeArray(property) ? name : [])))
}

/** Every field of the schema, and the key of every part that an object field declares. */
export function getAllFieldNames(schema: FormSchema): Set<string> {
  // An object field "phone" with the parts "prefix" and "suffix" gives "phone", "phone/prefix" and
  // "phone/suffix". The items of a list are not declared, so "files/0" is never among the names.
  return new Set(
    getSchemaProperties(schema).flatMap(([name, property]) => {
      const parts = typeof property === 'object' && isFormTypeObject(property) ? property.properties : undefined
      return [name, ...Object.keys(parts ?? {}).map((part) => getDataKey(name, part))]
    }),
  )
}

function getDefaultValue(property: JsonSchemaDefinition, field: FormUiSchemaField): unknown {
  // A default of false, 0 or "" in the UI schema still wins over the schema's own, because only
  // null and undefined fall through.
  return field.default ?? (isObject(property) ? property.default : undefined)
}

/** A plain default of false, 0 or "" leaves its field without a value. */
export function getInitialFormDataMap(schema: FormSchema, { fields }: FormUiSchema): FormDataMap {
  const dataMap: FormDataMap = {}
  for (const [name, property] of getSchemaProperties(schema)) {
    const field = fields?.[name]
    // A field that the UI schema does not name gets no value, even when the schema has a default
    // for it.
    const value = field && getDefaultValue(property, field)
    // A file is an object too, but it is one value and must not be split. A list is split by
    // index: ["a", "b"] becomes "files/0" and "files/1".
    if (isObject(value) && !isFile(value)) {
      for (const [part, partValue] of Object.entries(value)) {
        // Unlike a plain default, an empty part is kept, so { prefix: "7", suffix: "" } fills both
        // keys.
        if (isFormDataValue(partValue)) dataMap[getDataKey(name, part)] = partValue
      }
    } else if (value && isFormDataValue(value)) {
      dataMap[name] = value
    }
  }
  return dataMap
}

/** Folds the flat map. The parts of a field that the schema does not call a list make a record. */
export function getFormDataObject(dataMap: FormDataMap, schema: FormSchema): FormDataObject {
  const formData: FormDataObject = {}
  const groups = new Map<string, object>()
  for (const [key, value] of Object.entries(dataMap)) {
    const { field, part } = splitDataKey(key)
    if (part === undefined) {
      formData[field] = value
      continue
    }
    // Assigning the part "0" to an array sets its first item, so the same line builds lists and
    // records.
    const group = groups.get(field) ?? (isFormTypeArray(schema.properties?.[field]) ? [] : {})
    groups.set(field, group)
    formData[field] = Object.assign(group, { [part]: value })
  }
  return formData
}

/** False and 0 are answers, so they do not count as empty. */
export function isEmptyValue(value: unknown): boolean {
  return value === undefined || value === null || value === ''
}

/** The key is empty again, as it began. */
export function isEmptyDefaultValue({ name, value, uiSchema }: FormDataEvent & { uiSchema: FormUiSchema }): boolean {
  const { field, part } = splitDataKey(name)
  const fieldDefault = uiSchema.fields?.[field]?.default
  const keyDefault = part !== undefined && isObject(fieldDefault) ? fieldDefault[part] : fieldDefault
  return isEmptyValue(value) && isEmptyValue(keyDefault)
}

interface DefaultsUpdate {
  fieldNames: ReadonlySet<string>
  updatedDefaults: FormDataMap
  currentFormData: FormDataMap
  /** The defaults until now. */
  initialFormData: FormDataMap
  objectTypeFields: ReadonlySet<string>
  arrayTypeFields: ReadonlySet<string>
}

/** What the customer changed stays; every other key follows its new default. */
export function updateFormDataDefaultValues(update: DefaultsUpdate): FormDataMap {
  const { fieldNames, updatedDefaults, currentFormData, initialFormData, objectTypeFields, arrayTypeFields } = update
  const heldKeys = Object.keys(currentFormData)
  // List items are missing from the declared names, so they are gathered from the keys now held. A
  // declared part may come up twice, and the second pass writes the same value.
  const heldParts = heldKeys.filter((key) => {
    const { field } = splitDataKey(key)
    return fieldNames.has(field) && (objectTypeFields.has(field) || arrayTypeFields.has(field))
  })

  const dataMap: FormDataMap = {}
  for (const key of [...fieldNames, ...heldParts]) {
    // With the old default "Ada" and the new one "Bob", a held "Eve" stays and a held "Ada"
    // becomes "Bob". An emptied key is not held and gets its default here; the caller takes it out
    // again where needed.
    const isEdited = heldKeys.includes(key) && currentFormData[key] !== initialFormData[key]
    const value = isEdited ? currentFormData[key] : getOwn(updatedDefaults, key)
    if (value !== undefined) dataMap[key] = value
  }
  return dataMap
}
