import { linkify } from '@/kernel/html/linkify'
import { decodeHtmlEntities } from '@/kernel/html/htmlEntities'
import { sanitize } from '@/kernel/html/sanitize'

const DOUBLE_ENCODED_ANCHOR_REGEX = /&amp;lt;a\s/i
const NESTED_ANCHOR_REGEX = /<a href=["']<a href=["']([^"']*)["'] target=["']([^"']*)["']>.*?<\/a>["']>(.*?)<\/a>/gi
/** With its group, `split` leaves the anchors at the odd positions. */
const ANCHOR_TAG_REGEX = /(<a\s[^>]*href=[^>]*>.*?<\/a>)/is
const SINGLE_LINE_BREAK_REGEX = /\r[ \t]*\n|\n[ \t]*\r|\r|\n/g
const LINE_BREAK_SEQUENCE_REGEX = /[ \t]*[\r\n]\s*/g
/** What the service makes of a message that held nothing but a broken link. */
const EMPTY_ANCHOR = '<a href="</a>'

const ALLOWED = {
  ALLOWED_TAGS: ['a', 'br', 'strong', 'b', 'i', 'em', 'u', 'span'],
  ALLOWED_ATTR: ['href', 'target', 'rel', 'class'],
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
}

function escapeHtmlContent(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')
}

function removeExtraLinkTags(text: string): string {
  return text.replace(NESTED_ANCHOR_REGEX, '<a href="$1" target="$2">$3</a>')
}

function linkifyOutsideAnchors(text: string): string {
  return text
    .split(ANCHOR_TAG_REGEX)
    .map((stretch, index) => (index % 2 === 1 ? stretch : linkify(escapeHtmlContent(stretch))))
    .join('')
}

function convertLineBreaksToTags(text: string): string {
  return text.replace(LINE_BREAK_SEQUENCE_REGEX, (run) =>
    '<br>'.repeat(run.match(SINGLE_LINE_BREAK_REGEX)?.length ?? 0),
  )
}

/** The HTML view drops such blanks, which would glue two links together. */
function preserveWhitespaceBetweenTags(html: string): string {
  return html.replace(/>\s+</g, '>&nbsp;<')
}

/** The message as markup, not yet safe: its anchors stand as they came. */
export function toUncleanedHtml(received: string): string {
  const decoded = decodeHtmlEntities(received)
  const text = removeExtraLinkTags(DOUBLE_ENCODED_ANCHOR_REGEX.test(received) ? decodeHtmlEntities(decoded) : decoded)
  return text.trim() === EMPTY_ANCHOR ? '' : convertLineBreaksToTags(linkifyOutsideAnchors(text))
}

/** A message as safe HTML. Only anchors stay markup; addresses become links. */
export function getFormattedText(received: string): string {
  return preserveWhitespaceBetweenTags(sanitize(toUncleanedHtml(received), ALLOWED))
}
