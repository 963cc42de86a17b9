import { getNativeAppDeepLinks, getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { ensureHttps } from '@/kernel/url/urlPaths'
import { getUrl } from '@/kernel/values/getUrl'

/** The operator's web addresses, and the API origin in use. */
export function getOwnAddresses(): URL[] {
  const { webIntent, additionalWebIntents } = getNativeAppDeepLinks().intents
  return [webIntent, getNativeAppOrigin(), ...additionalWebIntents.split(',')].flatMap(
    (own) => getUrl(ensureHttps(own)) ?? [],
  )
}
