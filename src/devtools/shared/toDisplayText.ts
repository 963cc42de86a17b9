/** Records and lists as indented JSON, nothing as an empty text, anything else as its text. */
export function toDisplayText(value: unknown): string {
  if (value === null || value === undefined) return ''
  if (typeof value !== 'object') return String(value)
  try {
    return JSON.stringify(value, null, 2)
  } catch (error) {
    return String(error)
  }
}
