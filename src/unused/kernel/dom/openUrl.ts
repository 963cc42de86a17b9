/** Opens a window, with `params` added to the address's query. A failure is ignored. */
export function openUrl(url: string, target?: string, params: Record<string, string> = {}): void {
  try {
    const query = new URLSearchParams(params).toString()
    window.open(query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url, target || '_blank')
  } catch {
    // The platform refused the window, and there is no other way to show the address.
  }
}
