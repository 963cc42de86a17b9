/*
 * Builds, for a prerendered page only, the URL of the widget framed where the game would be. The
 * URL's parameters come from a callback that reads the active game, so the caller may pass a
 * getter whose game has not arrived yet.
 */
import { getRecaptchaSiteKeyByCaptchaType } from '@/auth/captcha/captchaSettings'
import { type MaybeRefOrGetter, toValue } from 'vue'
import type { EgsGame } from '@/api/types/casino/games'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CaptchaType } from '@/api/enums/auth'
import { getRandomString } from '@/kernel/values/random'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import { prerenderEgsGameIframeWidgetName } from '@/casino/lobby/frames/gameFrames'
import { createUrlSlug } from '@/kernel/text/conversions'

/** A prerendered page starts no game, and frames a stand-in page instead. Nothing for a customer. */
export function usePrerenderWidgetUrl(activeGame: MaybeRefOrGetter<EgsGame | undefined>) {
  // Callers test the result itself for undefined to learn whether the page is prerendered, so a
  // ref that holds undefined would not do here.
  if (!isPrerendering()) return undefined
  const siteKey = getRecaptchaSiteKeyByCaptchaType(CaptchaType.INVISIBLE_RECAPTCHA, useSiteConfigStore().captcha)
  const sid = siteKey ? getRandomString() + btoa(getRandomString() + siteKey) : ''

  return useFramedWidgetUrl(prerenderEgsGameIframeWidgetName, undefined, () => {
    // A game without a name or group still gives two slugs, made from empty strings.
    const game = toValue(activeGame)
    return { game: createUrlSlug(game?.name ?? ''), provider: createUrlSlug(game?.group.name ?? ''), sid }
  })
}
