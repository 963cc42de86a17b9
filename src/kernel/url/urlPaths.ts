/** Gives an address without a web scheme the secure one; "http://" is left as it is. */
export function ensureHttps(url: string): string {
  const trimmed = url.trim()
  return /^https?:\/\//i.test(trimmed) ? trimmed : `https://${trimmed}`
}

/** Drops the slash that ends the address or stands before its query; the root path keeps it. */
export function removeTrailingSlashFromUrl(url: string): string {
  if (url.length <= 1) return url
  if (url.endsWith('/')) return url.slice(0, -1)
  const result = url.replace('/?', '?')
  return result.startsWith('?') ? `/${result}` : result
}

export function concatUrlPathNames(...parts: (string | null | undefined)[]): string {
  return parts
    .map((part, index) => (part ?? '').replace(index === 0 ? /\/$/ : /^\/|\/$/g, ''))
    .filter(Boolean)
    .join('/')
}

/** Removes everything from the first "?" on, a hash part behind it included. */
export function removeQueryParameters(url: string): string {
  const queryStart = url.indexOf('?')
  return queryStart === -1 ? url : url.slice(0, queryStart)
}
