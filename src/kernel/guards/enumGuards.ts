import type { Guard } from './guards'

/** A guard for the values of an enumeration. Make it once, not for each value tested. */
/* @__NO_SIDE_EFFECTS__ */
export function bindIsEnumValueType<Table extends Record<string, string | number>>(
  table: Table,
): Guard<Table[keyof Table]> {
  const values = new Set<unknown>()
  for (const [key, value] of Object.entries(table)) {
    // A numeric enum also maps each number back to its name, and those names are not values.
    const isReverseEntry = typeof value === 'string' && table[value] === Number(key)
    if (!isReverseEntry) values.add(value)
  }
  return (value): value is Table[keyof Table] => values.has(value)
}
