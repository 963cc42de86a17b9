/** Query parameters by name. Only texts, booleans, finite numbers and null are written. */
export type QueryRecord = Readonly<Record<string, unknown>>

function isWritable(value: unknown): boolean {
  return value === null || typeof value === 'string' || typeof value === 'boolean' || Number.isFinite(value)
}

/** Nothing is percent-encoded, as the server reads some lists with bare commas: encode values that need it first. */
export function stringifyQuery(record: QueryRecord): string {
  return Object.entries(record)
    .filter(([key, value]) => key !== '' && isWritable(value))
    .map(([key, value]) => (value === '' ? key : `${key}=${String(value)}`))
    .join('&')
}

/** The query with its "?", or an empty text when the record has no members. */
export function getQueryUrlPart(record?: QueryRecord | null): string {
  return record && Object.keys(record).length > 0 ? `?${stringifyQuery(record)}` : ''
}

function toQueryText(part: string | QueryRecord = ''): string {
  return typeof part === 'string' ? part.replace(/^[&?]+|[&=]+$/g, '') : stringifyQuery(part)
}

/** Both parts as one query with its "?", or an empty text when both are empty. */
export function joinQueryParts(first?: string | QueryRecord, second?: string | QueryRecord): string {
  const query = [toQueryText(first), toQueryText(second)].filter(Boolean).join('&')
  return query ? `?${query}` : ''
}
