/** Whether the page holds a script whose address contains one of the texts. */
export function hasScript(...addresses: readonly unknown[]): boolean {
  const wanted = addresses.filter((address): address is string => typeof address === 'string' && address !== '')
  return [...document.scripts].some(({ src }) => wanted.some((address) => src.includes(address)))
}
