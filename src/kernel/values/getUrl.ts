/** The parsed address, or `null` when the text is no URL. Without a `base` it must be absolute. */
export function getUrl(text = '', base?: string): URL | null {
  try {
    return new URL(text, base)
  } catch {
    return null
  }
}

export function hasAllowedProtocol(text?: string, protocols: readonly string[] = ['http:', 'https:']): boolean {
  const url = getUrl(text)
  return url !== null && protocols.includes(url.protocol)
}

/** Whether opening the address would run what it holds as code. */
export function isExecutableUrl(text: string): boolean {
  return hasAllowedProtocol(text, ['javascript:', 'vbscript:', 'data:'])
}
