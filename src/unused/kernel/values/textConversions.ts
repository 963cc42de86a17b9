/*
 * Stateless text helpers for case, trimming and escaping.
 */
import { escapeHtml } from '@/kernel/html/htmlEntities'

export function toLowerCase(text: string): string {
  return text.toLowerCase()
}

/**
 * Turns 'border-top-width' into 'borderTopWidth': each hyphen and the character after it become
 * that character in upper case.
 */
export function kebabCaseToCamelCase(text: string): string {
  return text.replace(/-./g, (pair) => pair.charAt(1).toUpperCase())
}

/**
 * Expects a single character, as it is compared with one position at a time. The shortcut for a
 * space uses trim, which also removes tabs and line breaks. A text made only of the character,
 * such as '---', ends with start equal to end and gives ''.
 */
export function trimCharacter(text: string, character: string, { left = true, right = true } = {}): string {
  if (left && right && character === ' ') return text.trim()
  let start = 0
  let end = text.length
  if (left) while (start < end && text[start] === character) start++
  if (right) while (end > start && text[end - 1] === character) end--
  return text.slice(start, end)
}

const STRUCTURED_DATA_ESCAPES: Readonly<Record<string, string>> = {
  '\b': '\\b',
  '\f': '\\f',
  '\n': '\\n',
  '\r': '\\r',
  '\t': '\\t',
  '\\': '\\\\',
  "'": '&#x27;',
  '/': '&#x2F;',
}

/** Makes a text safe inside a quoted value of the structured data in the page head. */
export function escapeSpecialCharactersForJSON(text?: string | null): string {
  // A single pass keeps the '&' of a freshly written entity from being escaped again. Inside the
  // brackets \b means backspace, not a word boundary.
  return (text ?? '').replace(
    /[\b\f\n\r\t\\&<>"'/]/g,
    (character) => STRUCTURED_DATA_ESCAPES[character] ?? escapeHtml(character),
  )
}
