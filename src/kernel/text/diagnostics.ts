const MAX_OBJECT_TEXT_LENGTH = 200

function formatValue(value: unknown): string {
  if (typeof value !== 'object') return String(value)
  try {
    return JSON.stringify(value, null, 2).slice(0, MAX_OBJECT_TEXT_LENGTH)
  } catch {
    // A cycle must not cost the log line that it stands in.
    return '[unserializable]'
  }
}

/** One "key: value" line for each defined member, for log messages. */
export function formatRecordLines(record: object, { prefix = '' }: { prefix?: string } = {}): string {
  return Object.entries(record)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${prefix}${key}: ${formatValue(value)}`)
    .join('\n')
}
