import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'

/** The batched query endpoint. */
export function resolveApi1Url(): string {
  return '/api-1'
}

/** The REST base. */
export function resolveApi2Url(): string {
  return '/api-2'
}

/** The card tokenisation base. */
export function resolveApi3Url(): string {
  return '/api-3'
}

/** The API origin in use. A failover changes it. */
export function resolveOrigin(): string {
  return getNativeAppOrigin()
}

export function trimTrailingSlashes(url: string): string {
  return url.replace(/\/+$/, '')
}

export function isOnApiOrigin(url: string): boolean {
  const origin = resolveOrigin()
  return Boolean(origin) && `${url}/`.startsWith(`${trimTrailingSlashes(origin)}/`)
}
