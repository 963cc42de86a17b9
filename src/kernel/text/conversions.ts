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

export function toLowerCase(text: string): string {
  return text.toLowerCase()
}

export function kebabCaseToCamelCase(text: string): string {
  return text.replace(/-./g, (pair) => pair.charAt(1).toUpperCase())
}

/** Keeps Latin letters and digits only, so a text in another script gives an empty slug. */
export function createUrlSlug(text: string): string {
  return text
    .toLowerCase()
    .trim()
    .replace(/[^a-z0-9\s-]/g, '')
    .replace(/[\s-]+/g, '-')
}

export function trimCharacter(text: string, character: string, { left = true, right = true } = {}): string {
  if (left && right && character === ' ') return text.trim()
  let start = 0
  let end = text.length
  if (left) while (start < end && text[start] === character) start++
  if (right) while (end > start && text[end - 1] === character) end--
  return text.slice(start, end)
}
