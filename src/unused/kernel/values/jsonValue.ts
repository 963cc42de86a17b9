/** Reads a value that may come either as JSON text or already parsed. Malformed text throws. */
export function parseJsonValue(value: unknown): unknown {
  if (!value) return null
  return typeof value === 'object' ? value : JSON.parse(String(value))
}

/** A text as it stands; anything else as JSON. */
export function toJsonText(value: unknown): string {
  return typeof value === 'string' ? value : JSON.stringify(value)
}
