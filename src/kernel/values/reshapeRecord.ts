// Shallow on purpose: the general versions of these bring deep paths and cloning, some 6 kB, into a page.

type Values<Value> = Readonly<Record<string, Value>>

export function filterRecord<Value>(
  record: Values<Value>,
  isKept: (value: Value, key: string) => boolean,
): Record<string, Value> {
  return Object.fromEntries(Object.entries(record).filter(([key, value]) => isKept(value, key)))
}

export function omitKeys<Value>(record: Values<Value>, keys: readonly string[]): Record<string, Value> {
  return filterRecord(record, (_, key) => !keys.includes(key))
}

export function mapRecord<Value, Mapped>(
  record: Values<Value>,
  map: (value: Value, key: string) => Mapped,
): Record<string, Mapped> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, map(value, key)]))
}
