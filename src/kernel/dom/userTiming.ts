/**
 * Sets and reads user timing marks through optional chaining, so an engine without the API ignores
 * the mark and reads an empty list.
 */
export function markUserTiming(name: string, detail?: unknown): void {
  globalThis.performance?.mark?.(name, detail === undefined ? undefined : { detail })
}

export function readUserTimingMarks(prefix: string): PerformanceMark[] {
  const entries = globalThis.performance?.getEntriesByType?.('mark') ?? []
  return entries.filter((entry): entry is PerformanceMark => entry.name.startsWith(prefix))
}
