/** The text that a piece of HTML shows, in one line. It is parsed where nothing loads and no handler fires. */
export function getPlainText(html: string): string {
  const { body } = new DOMParser().parseFromString(
    html.replace(/<br\s*\/?>|<\/(?:p|li|div|h\d)>/gi, '$& '),
    'text/html',
  )
  return body.textContent.replace(/\s+/g, ' ').trim()
}
