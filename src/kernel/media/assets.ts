function renameKeys<T>(modules: Record<string, T>, rename: (path: string) => string): Record<string, T> {
  return Object.fromEntries(Object.entries(modules).map(([path, asset]) => [rename(path), asset]))
}

const toFileName = (path: string) => path.slice(path.lastIndexOf('/') + 1)

/** Keys the result of an `import.meta.glob` by file name. */
export function getAssetsByFileName<T>(modules: Record<string, T>): Record<string, T> {
  return renameKeys(modules, toFileName)
}

/** Keys the result of an `import.meta.glob` by file name without its final extension. */
export function getAssetsByName<T>(modules: Record<string, T>): Record<string, T> {
  return renameKeys(modules, (path) => toFileName(path).replace(/\.[^.]*$/, ''))
}

/** The address of a menu icon. A relative one lies under `base` and may hold "{theme}". */
export function getNavigationItemIconLocation(
  url: string | null | undefined,
  theme: string,
  base: string,
): string | undefined {
  if (!url) return undefined
  if (url.startsWith('http')) return url
  return base + url.replace(/^\//, '').replace('{theme}', theme.toLowerCase())
}
