/** Hides the values of an address's query, before or after the "#": they can be tokens, codes or e-mail addresses. */
export function maskQueryValues(address: string): string {
  return address.replace(/([?&][^=&#?]*=)[^&#]+/g, '$1***')
}

/** Leaves the host and the first step of the path: the rest of a link that somebody was sent may be a token. */
export function maskLink(link = ''): string {
  return link.replace(/^([a-z][\w+.-]*:\/\/[^/?#]*)?([/\\]*[^/?#]*).*/is, '$1$2')
}
