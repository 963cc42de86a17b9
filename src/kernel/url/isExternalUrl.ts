import { getLocationOrigin } from '@/kernel/environment/environment'

const ABSOLUTE_ADDRESS = /^(?:https?:)?\/\//i
const HOST_NAME = /^[a-z\d-][a-z\d.-]*\.[a-z]{2,}$/i
const FILE_NAME = /\.(?:jpe?g|png|gif|webp|svg|css|js|json|xml|pdf|docx?|zip|rar|mp[34]|avi)$/i

function isOnOwnOrigin(url: string): boolean {
  const origin = getLocationOrigin()
  try {
    return new URL(url, origin).origin === new URL(origin).origin
  } catch {
    return false
  }
}

/** Whether a link from content leaves the application: an address on another origin, or a bare host name. */
export function isExternalUrl(url: unknown): boolean {
  if (typeof url !== 'string') return false
  if (ABSOLUTE_ADDRESS.test(url)) return !isOnOwnOrigin(url)
  const [firstSegment = ''] = url.split('/', 1)
  return HOST_NAME.test(firstSegment) && !FILE_NAME.test(firstSegment)
}
