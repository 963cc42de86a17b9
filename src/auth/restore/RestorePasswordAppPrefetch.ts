import type { RouteLocationNormalized } from 'vue-router'
import { getNativeAppDeepLinks } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { openDocument } from '@/native/links/openDocument'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'

function decodeLink(encoded: string): string {
  try {
    return atob(encoded)
  } catch {
    return ''
  }
}

/** Follows a restore link that arrives wrapped in Base64. */
export default class RestorePasswordAppPrefetch extends AbstractPrefetch {
  prefetch(_router: AppRouter, to: RouteLocationNormalized): PrefetchResult {
    const link = decodeLink(String(to.params.applink))
    const { pushIntent } = getNativeAppDeepLinks().intents
    if (pushIntent && link.startsWith(pushIntent)) return link.slice(pushIntent.length).replace(/^\/*/, '/')

    // Anybody can make such a link, so other schemes stay shut. It may hold a secret, so it is not logged.
    if (/^https?:\/\//i.test(link)) openDocument(link)
    else logger.error('The password restore link holds no web address')
    return true
  }
}
