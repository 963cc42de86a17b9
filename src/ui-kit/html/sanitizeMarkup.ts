import { sanitize } from '@/kernel/html/sanitize'

/**
 * The kit's one way of cleaning HTML for the page; call it last, after placeholders are filled. Formatting, links with
 * their `target`, classes and data attributes stay. Style sheets and forms go: they could restyle or imitate the app.
 */
export function sanitizeMarkup(html: string): string {
  return sanitize(html, { ADD_ATTR: ['target'], FORBID_TAGS: ['style', 'form'] })
}
