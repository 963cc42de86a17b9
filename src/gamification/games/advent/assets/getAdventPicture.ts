/** The address of a drawing in "public/advent/". */
export function getAdventPicture(name: string): string {
  const file = `advent/${name}.svg`
  // Only the app's own page maps static files to their host.
  return typeof __staticToCdn === 'function' ? __staticToCdn(file) : file
}

/** For the lobby's tab and the reward centre's card. */
export const getAdventNavigationPicture = () => getAdventPicture('navigation')
