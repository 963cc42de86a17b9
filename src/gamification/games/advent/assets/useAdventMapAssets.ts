/*
 * Offers the season, the map's set and the intro's set as computed values. The map's set is built
 * on first use and kept in a module variable, while the intro's set is built again when the locale
 * changes.
 */
import { computed } from 'vue'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { buildMirkIntroAssets, getAdventMapLocaleKey } from './introAssets'
import { type AdventMapAssets, buildMirkMapAssets } from './mapAssets'

export enum AdventMapSeason {
  WINTER = 'winter',
  SUMMER = 'summer',
}

/**
 * Shared by every caller, so treat the object as read-only.
 */
let cachedMapAssets: AdventMapAssets | undefined

/** One set serves every language and season. */
const getMapAssets = () => (cachedMapAssets ??= buildMirkMapAssets())

export function useAdventMapAssets() {
  const siteConfig = useSiteConfigStore()
  const { locale } = useI18nLocale()

  return {
    season: computed(() => (siteConfig.isAdventSeasonsSkinEnabled ? AdventMapSeason.SUMMER : AdventMapSeason.WINTER)),
    mapAssets: computed(getMapAssets),
    introAssets: computed(() => buildMirkIntroAssets({ localeKey: getAdventMapLocaleKey(locale.value) })),
  }
}
