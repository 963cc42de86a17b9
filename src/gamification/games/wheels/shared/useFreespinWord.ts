/*
 * Gives the translated word for a number of free spins, chosen among three message keys by the
 * plural rule of the current language.
 */
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'

const FORMS = [
  'TOVU_FORTUNE_WHEEL_REWARD_TEXT_FREESPIN_ONE',
  'TOVU_FORTUNE_WHEEL_REWARD_TEXT_FREESPIN_TWO',
  'TOVU_FORTUNE_WHEEL_REWARD_TEXT_FREESPIN_MANY',
] as const

/** "free spin" or "free spins", as a count needs it. */
export function useFreespinWord(): (count: number) => string {
  const { $t } = useI18n()
  const { locale } = useI18nLocale()
  // The locale is read at each call, and the Russian rule serves while it is empty.
  return (count) => $t(LanguageMicroSettings.plural(FORMS, count, locale.value || 'ru_RU'))
}
