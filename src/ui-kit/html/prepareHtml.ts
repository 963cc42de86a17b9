/**
 * Rewrites HTML as plain text with patterns, without a DOM: fills placeholders, drops blanks
 * between tags and adds section classes.
 */
const TRANSLATION_PLACEHOLDER = /\{\{\$t ?\('([^'}]+)'\) ?\}\}/g
/**
 * Stops before the closing quote, so `class="a` can simply grow into `class="a x y`. Without the
 * global flag only one section changes, and `test` keeps no position between calls.
 */
const SECTION_UP_TO_CLASS_END = /<section(?=\s)[^>]*?\sclass="[^"]*(?=")/i
const SECTION_NAME = /<section(?=[\s>])/i

export function fillTranslations(html: string, translate: (key: string) => string): string {
  return html.replace(TRANSLATION_PLACEHOLDER, (_, key: string) => translate(key.trim()))
}

export function removeBlanksBetweenTags(html: string): string {
  return html.replace(/>\s+</g, '><')
}

/** Adds the classes to the first section that has some already, else to the first section. */
export function addSectionClasses(html: string, classes: readonly string[] = []): string {
  if (classes.length === 0) return html
  const names = classes.join(' ')

  return SECTION_UP_TO_CLASS_END.test(html)
    ? html.replace(SECTION_UP_TO_CLASS_END, (opening) => `${opening} ${names}`)
    : html.replace(SECTION_NAME, (opening) => `${opening} class="${names}"`)
}
