/** `Object.keys`, typed for records that are known to hold no further members. */
export function keys<T extends object>(record: T): (keyof T & string)[] {
  return Object.keys(record) as (keyof T & string)[]
}

/** The keys that carry different values in different records, in order of first appearance. */
export function getConflictingKeys(records: readonly Readonly<Record<string, unknown>>[]): string[] {
  const firstValues = new Map<string, unknown>()
  const conflicting = new Set<string>()
  for (const record of records) {
    for (const [key, value] of Object.entries(record)) {
      if (!firstValues.has(key)) firstValues.set(key, value)
      else if (firstValues.get(key) !== value) conflicting.add(key)
    }
  }
  return [...firstValues.keys()].filter((key) => conflicting.has(key))
}
