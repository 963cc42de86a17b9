/*
 * Decides whether a version is newer than the running web bundle by comparing the dotted parts as
 * numbers from left to right. The first difference settles it, and whatever cannot be settled
 * counts as not newer.
 */
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'

function isGreater(version: string, current: string): boolean {
  const currentNumbers = current.split('.').map(Number)
  for (const [position, number] of version.split('.').map(Number).entries()) {
    const currentNumber = currentNumbers[position] ?? NaN
    if (!Number.isFinite(number) || !Number.isFinite(currentNumber)) return false
    // Later parts are not looked at: "7.x" beats "6.148.2" on 7 > 6, while "6.x.3" reaches the x
    // and fails.
    if (number !== currentNumber) return number > currentNumber
  }
  return false
}

/** Compares with the version of the web bundle. A version that cannot be compared is not greater. */
export function isVersionGreaterThanCurrent(version: string | null | undefined): boolean {
  const { wwwVersion } = getNativeAppConfig()
  if (!version || !wwwVersion) return false
  try {
    return isGreater(version, wwwVersion)
  } catch (error) {
    console.warn(`Unable to compare versions newVersion=${version} to wwwVersion=${wwwVersion}: `, error)
    return false
  }
}
