import Bowser from 'bowser'
import { getUserAgent } from '@/kernel/environment/environment'
import { isIosChrome } from './isIosChrome'

// The parser weighs 10 kB: code of the first screen tests `isIosChrome` and only then imports this file.

export function getIosMajorVersion(ua = getUserAgent()): number | null {
  if (!ua) return null
  const { name, version = '' } = Bowser.getParser(ua, true).getOS()
  const major = Number.parseInt(version, 10)
  return name?.toLowerCase() === 'ios' && !Number.isNaN(major) ? major : null
}

/** iOS 26 froze the version in its user agent at 18. */
export function isIos26Chrome(): boolean {
  return isIosChrome() && (getIosMajorVersion() ?? 0) >= 18
}
