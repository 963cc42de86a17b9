/*
 * Builds the UI schema of a form from the server's layout, field by field, and hands back the data
 * schema it was given unchanged. Callers first register overrides by widget or by field id, then
 * ask for the UI schema. For a field, a legacy widget name is replaced first; common properties,
 * custom properties and custom options are then gathered separately and merged into one engine
 * field. The override tables are read at that moment, so an override registered afterwards shows
 * up only in later calls.
 */
import type { UiFormField, UiFormOption, UiFormSchema } from '@/api/types/forms'
import type { FormControlType } from '@/forms/schema/FormControlType'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { getUiFieldRawOptions } from './fieldOptions'
import { remapLegacyWidgets } from './legacyWidgets'
import { defaultMappingKeys, getUiSchemaField, mapCommonFieldProperties, type FieldProperties } from './uiSchemaField'

type OverrideValue = ((field: UiFormField) => unknown) | string | number | boolean | object | null | undefined

/** A value that is a function is called with the server's field. */
export type OverrideValues = Record<string, OverrideValue>

export type FieldOverride = OverrideValues | ((field: UiFormField) => OverrideValues)

type OverrideTable = Map<string, FieldOverride>

/** The entry for the field's id wins over the one for its widget, key by key. */
function getRelatedUiFieldCustomProperties(
  field: UiFormField,
  byWidget: OverrideTable,
  byId: OverrideTable,
): FieldProperties {
  const resolve = (entry: FieldOverride | undefined) => (typeof entry === 'function' ? entry(field) : entry)
  // A missing entry spreads as undefined, which adds nothing. With { size: '1', label: 'A' } for
  // the widget and { label: 'B' } for the id, the result is { size: '1', label: 'B' }.
  const values = { ...resolve(byWidget.get(field.widget)), ...resolve(byId.get(field.id)) }
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, typeof value === 'function' ? value(field) : value]),
  )
}

/** An entry that is a function cannot be merged into, and is replaced. */
function updatePropertiesMap(table: OverrideTable, key: string, values: OverrideValues): void {
  const entry = table.get(key)
  // Stores a new object instead of changing the old one, which addPropertiesByWidgetGroup may have
  // put under several widgets. { a: 1, b: 2 } updated with { b: 3 } becomes { a: 1, b: 3 }.
  table.set(key, { ...(typeof entry === 'object' && entry), ...values })
}

/**
 * Turns a form that the server laid out into the schemas of the forms engine. Overrides bend single fields on the way:
 * `add…` replaces the earlier entry for the same key, `update…` merges into it.
 */
export class JsonSchemaAdapter {
  private readonly customPropertiesByWidget: OverrideTable = new Map()
  private readonly customOptionsByWidget: OverrideTable = new Map()
  private readonly customPropertiesById: OverrideTable = new Map()
  private readonly customOptionsById: OverrideTable = new Map()

  /**
   * Mapping keys passed by a caller take the place of the whole default table and are not merged
   * with it.
   */
  constructor(
    private readonly uiSchema: UiFormSchema,
    private readonly schema: FormSchema,
    private readonly mappingKeys = defaultMappingKeys,
  ) {}

  static mapToObject(entries?: readonly UiFormOption[] | null) {
    return getUiFieldRawOptions(entries)
  }

  addPropertiesByWidget(widget: FormControlType, entry: FieldOverride): this {
    this.customPropertiesByWidget.set(widget, entry)
    return this
  }

  addPropertiesByWidgetGroup(widgets: readonly FormControlType[], entry: FieldOverride): this {
    for (const widget of widgets) this.addPropertiesByWidget(widget, entry)
    return this
  }

  addOptionsByWidget(widget: FormControlType, entry: FieldOverride): this {
    this.customOptionsByWidget.set(widget, entry)
    return this
  }

  addPropertiesById(id: string, entry: FieldOverride): this {
    this.customPropertiesById.set(id, entry)
    return this
  }

  addOptionsById(id: string, entry: FieldOverride): this {
    this.customOptionsById.set(id, entry)
    return this
  }

  updatePropertiesByWidget(widget: FormControlType, values: OverrideValues): this {
    updatePropertiesMap(this.customPropertiesByWidget, widget, values)
    return this
  }

  updateOptionsByWidget(widget: FormControlType, values: OverrideValues): this {
    updatePropertiesMap(this.customOptionsByWidget, widget, values)
    return this
  }

  getCommonFieldProperties(field: UiFormField): FieldProperties {
    return mapCommonFieldProperties(field, this.mappingKeys)
  }

  /**
   * The widget name is looked up as it stands in the field, so a field that still has a legacy
   * name misses the entries made under the new one.
   */
  getRelatedCustomProperties(field: UiFormField): FieldProperties {
    return getRelatedUiFieldCustomProperties(field, this.customPropertiesByWidget, this.customPropertiesById)
  }

  getRelatedCustomFieldOptions(field: UiFormField): FieldProperties {
    return getRelatedUiFieldCustomProperties(field, this.customOptionsByWidget, this.customOptionsById)
  }

  mapToFormUiSchemaField(serverField: UiFormField): FormUiSchemaField {
    // Has to precede the lookups below: a PhoneInput field then finds the overrides registered for
    // FormControlType.Phone. The rename also reaches the record inside uiSchema.
    const field = remapLegacyWidgets(serverField)
    return getUiSchemaField(
      this.getCommonFieldProperties(field),
      this.getRelatedCustomProperties(field),
      this.getRelatedCustomFieldOptions(field),
    )
  }

  getFormUiSchema(): FormUiSchema {
    const { fields, order } = this.uiSchema
    // A repeated id keeps its last field, and a missing list of fields gives an empty record. The
    // order is copied, so changes to the result do not reach the server's layout.
    return {
      fields: Object.fromEntries((fields ?? []).map((field) => [field.id, this.mapToFormUiSchemaField(field)])),
      ...(order && { order: [...order] }),
    }
  }

  getFormSchema(): FormSchema {
    return this.schema
  }
}
