const HTML_ESCAPES: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
}

const NAMED_ENTITIES = [
  ['&amp;', '&'],
  ['&lt;', '<'],
  ['&gt;', '>'],
  ['&quot;', '"'],
  ['&apos;', "'"],
  ['&#039;', "'"],
  ['&#39;', "'"],
] as const

const MAX_CODE_POINT = 0x10ffff

/** Makes a text safe between tags and inside a quoted attribute. */
export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (character) => HTML_ESCAPES[character] ?? character)
}

function decodeReference(reference: string, codePoint: number): string {
  return codePoint <= MAX_CODE_POINT ? String.fromCodePoint(codePoint) : reference
}

/**
 * "&amp;" goes first, so content that was escaped twice is decoded too: "&amp;lt;" gives "<".
 * The result is plain text; never put it into markup unescaped.
 */
export function decodeHtmlEntities(text: string): string {
  return NAMED_ENTITIES.reduce((result, [entity, character]) => result.replaceAll(entity, character), text)
    .replace(/&#(\d+);/g, (reference, digits: string) => decodeReference(reference, Number(digits)))
    .replace(/&#x([\da-f]+);/gi, (reference, digits: string) => decodeReference(reference, parseInt(digits, 16)))
}
