/** The name of a button or a field, as an instruction mentions it. */
export function inQuotes(label: string): string {
  return `“${label}”`
}
