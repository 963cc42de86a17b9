/** Hides the values of an address's query, before or after the "#": they can be tokens, codes or e-mail addresses. */
export function maskQueryValues(address: string): string {
  return address.replace(/([?&][^=&#?]*=)[^&#]+/g, '$1***')
}
