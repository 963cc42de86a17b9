import { getNativeAppConfig, getNativeAppDeepLinks, getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { getUrl, hasAllowedProtocol } from '@/kernel/values/getUrl'
import { openInApp } from '@/native/links/openAddress'
import { isTemplateUrl } from './redirectDocument'

/** An address as it may go into a log or an error. Its query and its fragment can hold a payment's secrets. */
export function describeAddress(url = ''): string {
  return url.replace(/^(data:)[^]*|[?#][^]*/, '$1')
}

/** The address belongs to another app, and the packaging allows payments to hand over to it. */
export function hasAllowedAppScheme(url: string): boolean {
  const schemes = getNativeAppDeepLinks().allowedSchemes.match(/[^,\s]+/g) ?? []
  return schemes.some((scheme) => url.startsWith(`${scheme}:`))
}

/** The path of a web page, by which the pages are known that a payment ends on. They count on any host. */
export function readWebPath(url = ''): string {
  return (hasAllowedProtocol(url) && getUrl(url)?.pathname) || ''
}

function isAstropayPage(url: string | undefined, path: RegExp): boolean {
  const { astropayDomain } = getNativeAppConfig().payments
  const address = getUrl(url)
  if (!astropayDomain || address?.protocol !== 'https:') return false
  return address.hostname.endsWith(`.${astropayDomain.toLowerCase()}`) && path.test(address.pathname)
}

export function checkIsAstropayProcess(url?: string): boolean {
  return isAstropayPage(url, /^\/(purchase|signup)/)
}

export function checkIsAstropayDepositSuccess(url?: string): boolean {
  return isAstropayPage(url, /^\/v1\/deposit/)
}

/** A query may name the page to return to, which has not been reached yet. */
export function checkIsSuccessHtmlPage(url = ''): boolean {
  return url.replace(/\?[^#]*/g, '').includes('success.html')
}

/** Throws for a text that is no address. */
export function checkIsSuccessStatus(url = ''): boolean {
  if (!url || isTemplateUrl(url)) return false
  const address = getUrl(url)
  if (address) return address.searchParams.get('status') === 'APPROVED'
  // Not the parser's own error: that quotes the whole text.
  const error = new TypeError(`Invalid Payment URL: ${describeAddress(url)}`)
  logger.error(error.message)
  throw error
}

export function checkIsAppOriginUrl(url?: string): boolean {
  return hasAllowedProtocol(url) && getUrl(url)?.origin === getUrl(getNativeAppOrigin())?.origin
}

/** Opens the address inside the app if it leads to the profile, and answers whether it did. */
export function goToRedirectProfile(url?: string): boolean {
  const address = getUrl(url)
  const rest = address ? address.pathname + address.search + address.hash : ''
  if (!rest.includes('profile')) return false
  openInApp(rest)
  return true
}
