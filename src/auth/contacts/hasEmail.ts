/** The server writes "N/A" for a customer who has no address. */
export function hasEmail(email: string): boolean {
  return email !== '' && email !== 'N/A'
}
