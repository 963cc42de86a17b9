/**
 * Turns byte counts and durations into short texts, in decimal steps of 1000.
 */
const BYTE_UNITS = ['B', 'kB', 'MB', 'GB']

/** "512 B", "1.5 kB", "12 MB". */
export function formatBytes(bytes: number): string {
  // Zero has no finite logarithm, so counts below 1000 skip it. The cap shows 5e12 as "5000 GB".
  const step = bytes >= 1000 ? Math.min(Math.floor(Math.log10(bytes) / 3), BYTE_UNITS.length - 1) : 0
  return `${Number((bytes / 1000 ** step).toFixed(1))} ${BYTE_UNITS[step]}`
}

/** "85 ms", "1.25 s". */
export function formatDuration(milliseconds: number): string {
  return milliseconds < 1000 ? `${Math.round(milliseconds)} ms` : `${Number((milliseconds / 1000).toFixed(2))} s`
}
