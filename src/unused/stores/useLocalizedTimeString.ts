/*
 * Builds the hour and minute texts of a duration in the store's language: each count picks a
 * plural key, which is then translated with the same parameters.
 */
import { toValue, type MaybeRefOrGetter } from 'vue'
import { type PluralForms, LanguageMicroSettings } from '@/stores/i18n/plurals'
import type { TranslationParams } from '@/stores/i18n/translator'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'

type CountParams = MaybeRefOrGetter<TranslationParams & { count: number | string }>

/**
 * The order is one, two, many: the tuple carries no names, so the position alone tells the forms
 * apart.
 */
const HOURS = ['TOVU_PLURAL_HOURS_ONE_GENITIVE', 'TOVU_PLURAL_HOURS_TWO', 'TOVU_PLURAL_HOURS_MANY'] as const

const MINUTES = ['TOVU_PLURAL_MINUTES_ONE_GENITIVE', 'TOVU_PLURAL_MINUTES_TWO', 'TOVU_PLURAL_MINUTES_MANY'] as const

export function useLocalizedTimeString() {
  const store = useI18nStore()
  const { $t } = useI18n()

  function getCountText(keys: PluralForms<string>, source: CountParams): string {
    const params = toValue(source)
    // The count may be a string such as "2", so it is converted for the plural rule, while the
    // text gets it as given.
    return $t(LanguageMicroSettings.plural(keys, Number(params.count), store.locale), params)
  }

  /** Such as "2 hours" and "1 minute". */
  function getTimeString(hours: CountParams, minutes: CountParams) {
    return { hours: getCountText(HOURS, hours), minutes: getCountText(MINUTES, minutes) }
  }

  return { getTimeString }
}
