/** The UTC time of day, to the millisecond: "14:05:09.123". */
export function formatTimestamp(): string {
  return new Date().toISOString().slice(11, 23)
}
