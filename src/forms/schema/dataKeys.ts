/** The key of a part of an object field, or of an item of a list field. */
export function getDataKey(field: string, part: string | number): string {
  return `${field}/${part}`
}

/** `part` is a part's name or an item's index, and absent in the key of a plain field. */
export function splitDataKey(key: string): { field: string; part?: string } {
  const slash = key.indexOf('/')
  return slash < 0 ? { field: key } : { field: key.slice(0, slash), part: key.slice(slash + 1) }
}
