/** `Object.fromEntries` that keeps the type of the keys. A later pair wins. */
export function pairsToObject<Key extends PropertyKey, Value>(
  pairs: Iterable<readonly [Key, Value]>,
): Record<Key, Value> {
  return Object.fromEntries(pairs) as Record<Key, Value>
}

export const mapToObject = pairsToObject
