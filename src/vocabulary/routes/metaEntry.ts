/** One entry of the document head, as the server's route configurations and SEO data describe it. */
export interface MetaEntry {
  name?: string
  property?: string
  content?: string
  /** The type of a script. */
  type?: string
  template?: string
  [attribute: string]: string | undefined
}

export type MetaPropertyWithName = MetaEntry & { name: string }
export type MetaPropertyWithProperty = MetaEntry & { property: string }
export type MetaTagProperty = MetaPropertyWithName | MetaPropertyWithProperty
export type ScriptMetaProperty = MetaEntry & { type: string }

export function isMetaEntry(value: unknown): value is MetaEntry {
  if (typeof value !== 'object' || value === null) return false
  return Object.values(value).every((member) => member === undefined || typeof member === 'string')
}

export function isMetaPropertyWithName(value: unknown): value is MetaPropertyWithName {
  return isMetaEntry(value) && value.name !== undefined
}

export function isMetaPropertyWithProperty(value: unknown): value is MetaPropertyWithProperty {
  return isMetaEntry(value) && value.property !== undefined
}

export function isMetaTagProperty(value: unknown): value is MetaTagProperty {
  return isMetaPropertyWithName(value) || isMetaPropertyWithProperty(value)
}

export function isScriptMetaProperty(value: unknown): value is ScriptMetaProperty {
  return isMetaEntry(value) && value.type !== undefined
}

/** A title given as a record; its text is its `content`. */
export function isTitleMetaProperty(value: unknown): value is MetaEntry {
  return isMetaEntry(value)
}
