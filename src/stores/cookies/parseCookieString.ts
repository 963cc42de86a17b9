function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    // Anybody may set a cookie such as "50%". It stays as it is, and costs the session's cookie nothing.
    return text
  }
}

/** Reads "a=1; b=2". A piece without "=" has no name to go by, and is left out. */
export function parseCookieString(text: string): Record<string, string> {
  return Object.fromEntries(
    text.split(';').flatMap((piece) => {
      // Only the first "=" separates: session cookies are often Base64.
      const separator = piece.indexOf('=')
      return separator < 0
        ? []
        : [[piece.slice(0, separator), piece.slice(separator + 1)].map((part) => decode(part.trim()))]
    }),
  )
}
