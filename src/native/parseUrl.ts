/**
 * Parses an address, against `base` when it is relative, and gives undefined where `URL` would
 * throw.
 */
export function parseUrl(url: string, base?: string): URL | undefined {
  try {
    return new URL(url, base)
  } catch {
    return undefined
  }
}
