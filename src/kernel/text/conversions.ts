function parseBoolean(text: string): boolean | undefined {
  const word = text.trim().toLowerCase()
  return word === 'true' || word === 'false' ? word === 'true' : undefined
}

/** True only for `true` and the text "true" in any case. */
export function toBoolean(value: unknown): boolean {
  return typeof value === 'string' ? parseBoolean(value) === true : value === true
}

/** Reads an attribute-like value: absent is false, "true" and "false" are flags, other texts stay, the rest is "". */
export function toBooleanOrText(value: unknown): boolean | string {
  if (value == null) return false
  return typeof value === 'string' ? (parseBoolean(value) ?? value) : ''
}

/** A positive count as text; nothing otherwise, so that a badge stays hidden. */
export function getOptionalString(value?: number | null): string | undefined {
  return value != null && value > 0 ? String(value) : undefined
}

/** Keeps Latin letters and digits only, so a text in another script gives an empty slug. */
export function createUrlSlug(text: string): string {
  return text
    .toLowerCase()
    .trim()
    .replace(/[^a-z0-9\s-]/g, '')
    .replace(/[\s-]+/g, '-')
}
