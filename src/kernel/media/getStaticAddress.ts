/** The address of a file in "public/". Only the app's own page maps static files to their host. */
export function getStaticAddress(file: string): string {
  return typeof __staticToCdn === 'function' ? __staticToCdn(file) : file
}
