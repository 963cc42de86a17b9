/** Reads "a=1; b=2". Throws on a piece without "=" and on a malformed percent escape. */
export function parseCookieString(text: string): Record<string, string> {
  const pieces = text.split(';').filter((piece) => piece.trim())
  return Object.fromEntries(
    pieces.map((piece) => {
      // Only the first "=" separates: session cookies are often Base64.
      const separator = piece.indexOf('=')
      // The piece may be a secret, so the message does not quote it.
      if (separator < 0) throw new Error('A cookie has no value')
      return [piece.slice(0, separator), piece.slice(separator + 1)].map((part) => decodeURIComponent(part.trim()))
    }),
  )
}
