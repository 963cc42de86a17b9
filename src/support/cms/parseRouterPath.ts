function splitAtFirst(text: string, separator: string): [before: string, after: string] {
  const index = text.indexOf(separator)
  return index === -1 ? [text, ''] : [text.slice(0, index), text.slice(index + 1)]
}

/** A stray "%" is the author's own character, not an escape. */
function decode(value: string): string {
  try {
    return decodeURIComponent(value)
  } catch {
    return value
  }
}

/** The route location of an in-app link of the content. */
export function parseRouterPath(routerPath: string): { path: string; query: Record<string, string>; hash: string } {
  const [address, anchor] = splitAtFirst(routerPath, '#')
  const [path, search] = splitAtFirst(address, '?')
  const pairs = search
    .split('&')
    .map((pair) => splitAtFirst(pair, '='))
    .filter(([key]) => key)
    .map(([key, value]) => [key, decode(value)] as const)
  return { path, query: Object.fromEntries(pairs), hash: anchor && `#${decode(anchor)}` }
}
