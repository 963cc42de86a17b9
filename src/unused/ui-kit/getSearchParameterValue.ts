/** A parameter of the query before "#", where a framed page gets its own; nothing when it is absent or empty. */
export function getSearchParameterValue(name: string): string | undefined {
  return new URLSearchParams(window.location.search).get(name) || undefined
}
