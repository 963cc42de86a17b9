/*
 * Gathers the pictures of the intro for one language. A locale becomes a lower-case key, the key
 * is looked up in the table of logos, and the logo found is joined with the mobile background and
 * the kind of countdown digits.
 */
import { AdventMapDigitKind } from '@/gamification/games/advent/countdown/useAdventMapCountdown'
import { type DensityList, drawingAtAllDensities } from './densityImages'
import { getAdventPicture } from './getAdventPicture'
import { introMobilePlaceholder } from './previews'

export interface AdventMapIntroAssets {
  logo: string
  mobile: { images: DensityList; placeholder: string }
  countdownDigitKind: AdventMapDigitKind
  palette?: { background: string; bottomFade: string; desktopBackground: string; digitPanel: string }
}

const mirkDefaultIntroLogo = 'logo-en'
const mirkIntroLogos = { de: 'logo-de', el: 'logo-gr', en: 'logo-en', fr: 'logo-fr', pt: 'logo-pt', ru: 'logo-ru' }

/** "pt_BR" gives "pt-br". */
export const getAdventMapLocaleKey = (locale: string) => locale.toLowerCase().replace('_', '-')

/** The key itself, then its language. */
export const getAdventMapOwnKeys = (key: string) => [key, key.replace(/-.*/, '')]

/**
 * Tries the whole key, then its part before the first hyphen, then the fallback: "pt-br" is not
 * among the logos, so "pt" gives "logo-pt". Only undefined counts as a miss.
 */
export function resolveAdventMapLocalizedValue<T>(table: Record<string, T | undefined>, key: string, fallback: T): T {
  const values = getAdventMapOwnKeys(key).map((own) => table[own])
  return values.find((value) => value !== undefined) ?? fallback
}

export function buildMirkIntroAssets({ localeKey }: { localeKey: string }): AdventMapIntroAssets {
  return {
    logo: getAdventPicture(resolveAdventMapLocalizedValue(mirkIntroLogos, localeKey, mirkDefaultIntroLogo)),
    mobile: { images: drawingAtAllDensities('bg-mob'), placeholder: introMobilePlaceholder },
    countdownDigitKind: AdventMapDigitKind.REEL,
  }
}
