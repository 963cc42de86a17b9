import { isRecord } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { escapeRegExp } from '@/kernel/text/regExps'

const sensitivePathsKey = /* @__PURE__ */ defineScoped(
  'analytics-service/sensitive-path-pattern',
  (): { pattern?: RegExp } => ({}),
)

function getStaticPrefix(path: string): string {
  const segments = path.split('/').filter(Boolean)
  const firstParameter = segments.findIndex((segment) => segment.includes(':'))
  return (firstParameter === -1 ? segments : segments.slice(0, firstParameter)).join('/')
}

/** Names the route paths that carry a secret, such as "/pwdreset/:id/:code". Replaces the earlier list. */
export function setSensitiveAnalyticsPaths(paths: readonly string[]): void {
  const unmaskable = paths.filter((path) => !getStaticPrefix(path))
  if (unmaskable.length > 0) {
    logger.error(`Secret route paths without a static prefix are not masked in analytics: ${unmaskable.join(', ')}`)
  }
  const prefixes = paths.map(getStaticPrefix).filter(Boolean).map(escapeRegExp).join('|')
  useScoped(sensitivePathsKey).pattern = prefixes ? new RegExp(`(/(?:${prefixes}))/([^?#]+)`, 'gi') : undefined
}

export function isSensitiveAnalyticsUrl(url: string): boolean {
  const { pattern } = useScoped(sensitivePathsKey)
  // Not `test`: on a global pattern it would go on from the previous match.
  return pattern !== undefined && url.search(pattern) !== -1
}

/** Turns each path segment behind a secret route's prefix into "*". The query stays. */
export function maskAnalyticsUrl(url: string): string {
  const { pattern } = useScoped(sensitivePathsKey)
  if (!pattern) return url
  return url.replace(
    pattern,
    (_match, prefix: string, secret: string) => prefix + '/*'.repeat(secret.split('/').length),
  )
}

/** Not an instance of a class. Each frame has an `Object` of its own, so it is known by its place in the chain. */
function isPlainRecord(value: unknown): value is Record<string, unknown> {
  if (!isRecord(value)) return false
  const prototype: unknown = Object.getPrototypeOf(value)
  return prototype === null || Object.getPrototypeOf(prototype) === null
}

/** A copy in which every text, at any depth, is masked as an address. */
export function maskAnalyticsPayload<Value>(value: Value): Value
export function maskAnalyticsPayload(value: unknown): unknown {
  if (typeof value === 'string') return maskAnalyticsUrl(value)
  if (Array.isArray(value)) return value.map(maskAnalyticsPayload)
  if (!isPlainRecord(value)) return value
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, maskAnalyticsPayload(member)]))
}
