import { maskQueryValues } from '@/kernel/logging/maskQueryValues'

const MAX_OBJECT_TEXT_LENGTH = 200
const SECRET_HEADER = /cookie|authorization|token/i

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

/** Describes a request for a log, without its query values, its credentials or the content of its body. */
export function describeRequest(request: Request): string {
  const headers = [...request.headers].map(([name, value]) => [name, SECRET_HEADER.test(name) ? '*' : value])
  return formatRecordLines({
    url: maskQueryValues(request.url),
    cache: request.cache,
    credentials: request.credentials,
    destination: request.destination,
    headers: Object.fromEntries(headers),
    integrity: request.integrity,
    keepalive: request.keepalive,
    method: request.method,
    redirect: request.redirect,
    referrer: maskQueryValues(request.referrer),
    referrerPolicy: request.referrerPolicy,
    body: request.body && '[stream]',
  })
}
