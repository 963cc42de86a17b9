/** The folder of the build's scripts, which this module lies in too. */
export function getPublicPath(): string {
  const ownAddress = import.meta.url
  return ownAddress.slice(0, ownAddress.lastIndexOf('/') + 1)
}
