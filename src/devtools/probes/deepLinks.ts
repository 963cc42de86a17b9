import { ensureHttps } from '@/kernel/url/urlPaths'
import type { DeepLinksConfig } from '@/platform/nativeAppConfig'

const SAMPLE_PATHS: Readonly<Record<string, readonly string[]>> = {
  '/blog*': ['/blog/news'],
  '/landings*': ['/landings/lottery'],
}

/** The addresses that the app answers for, and pages of them that it must leave to the browser. */
export function listDeepLinks(config?: DeepLinksConfig) {
  const webIntent = config?.intents.webIntent ?? ''
  const additionalIntents = (config?.intents.additionalWebIntents ?? '')
    .split(',')
    .map((address) => address.trim())
    .filter(Boolean)
    .map(ensureHttps)
  const bases = [webIntent, ...additionalIntents].filter(Boolean)

  const excluded = (config?.exclude ?? []).flatMap((pattern) => {
    const paths = [pattern.replace(/\*$/, ''), ...(SAMPLE_PATHS[pattern] ?? [])]
    return bases.flatMap((base) => paths.map((path) => base + path))
  })
  return { webIntent, additionalIntents, excluded }
}
