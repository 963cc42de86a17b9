/** The parsed address, or `null` when the text is not an absolute URL. */
export function getUrl(text = ''): URL | null {
  try {
    return new URL(text)
  } catch {
    return null
  }
}

export function hasAllowedProtocol(text?: string, protocols: readonly string[] = ['http:', 'https:']): boolean {
  const url = getUrl(text)
  return url !== null && protocols.includes(url.protocol)
}
