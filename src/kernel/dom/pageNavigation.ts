export function setLocationHref(url: string): void {
  window.location.href = url
}

export function assignLocation(url: string): void {
  window.location.assign(url)
}

export function reloadLocation(): void {
  window.location.reload()
}

/** Adds a history entry for the current address with another hash, or with none. */
export function pushLocationHash(hash = ''): void {
  const [address] = window.location.href.split('#')
  window.history?.pushState({}, '', hash ? `${address}#${hash}` : address)
}

export function windowOpen(url: string | undefined, target = '_blank'): Window | undefined {
  return url ? (window.open(url, target) ?? undefined) : undefined
}
