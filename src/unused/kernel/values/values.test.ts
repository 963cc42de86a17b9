/*
 * Checks that escaped text survives JSON parsing, and how values pass between JSON text and parsed
 * form.
 */
import { expect, test } from 'vitest'
import { parseJsonValue, toJsonText } from './jsonValue'
import { escapeSpecialCharactersForJSON } from './textConversions'

test('an escaped text cannot leave its value in structured data', () => {
  const escaped = escapeSpecialCharactersForJSON(`a b\n\t\b"</script>'&\\`)
  // Parsing undoes the backslash escapes but leaves the HTML entities in place.
  expect(JSON.parse(`"${escaped}"`)).toBe('a b\n\t\b&quot;&lt;&#x2F;script&gt;&#x27;&amp;\\')
  expect(escapeSpecialCharactersForJSON(undefined)).toBe('')
})

test('a value may come or go as text or as it is', () => {
  // '' and 0 are falsy and become null before any parsing; an array is returned as it is.
  expect(['', 0, '[1]', [1]].map(parseJsonValue)).toEqual([null, null, [1], [1]])
  expect(() => parseJsonValue('{')).toThrow(SyntaxError)
  expect(['a', [1]].map(toJsonText)).toEqual(['a', '[1]'])
})
