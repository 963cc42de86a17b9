/** The text as a pattern that matches just itself. */
export function escapeRegExp(text: string): string {
  return text.replace(/[$()*+.?[\\\]^{|}]/g, '\\$&')
}

/** Reads the text as a pattern, or literally when it is not a valid one. */
export function toRegExp(text: string): RegExp {
  try {
    return new RegExp(text)
  } catch {
    return new RegExp(escapeRegExp(text))
  }
}
