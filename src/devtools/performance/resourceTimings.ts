/** What the browser still remembers of the resources that the page has loaded. */
export function getResourceTimings(): PerformanceResourceTiming[] {
  return toResourceTimings(performance.getEntriesByType('resource'))
}

export function toResourceTimings(entries: readonly PerformanceEntry[]): PerformanceResourceTiming[] {
  return entries.filter((entry): entry is PerformanceResourceTiming => entry.entryType === 'resource')
}
