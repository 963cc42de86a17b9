/** "04:05", or "01:04:05" from an hour on; empty when no time is left. */
export function formatClock(seconds: number): string {
  const total = Math.floor(seconds)
  if (!(total > 0)) return ''
  const hours = Math.floor(total / 3600)
  const units = [Math.floor(total / 60) % 60, total % 60]
  return (hours ? [hours, ...units] : units).map((unit) => String(unit).padStart(2, '0')).join(':')
}
