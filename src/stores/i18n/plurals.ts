import { toValue, type MaybeRefOrGetter } from 'vue'
import type { TranslationParams } from './translator'
import { useI18n } from './useI18n'
import { useI18nStore } from './useI18nStore'

export type PluralForms<Form> = readonly [one: Form, few: Form, many: Form]

export const LanguageMicroSettings = {
  /** Only Russian has a form for "few". */
  plural<Form>([one, few, many]: PluralForms<Form>, count: number, locale: string): Form {
    if (!locale.startsWith('ru_')) return count === 1 ? one : many
    const lastTwoDigits = Math.abs(count) % 100
    if (lastTwoDigits >= 5 && lastTwoDigits <= 20) return many
    const lastDigit = lastTwoDigits % 10
    if (lastDigit === 1) return one
    return lastDigit >= 2 && lastDigit <= 4 ? few : many
  },
}

/** A label is made once for each count, so forms that give plain texts need their keys among the primary ones. */
export function usePluralFormLabelsCache<Label>(forms: PluralForms<(count: number) => Label>) {
  const store = useI18nStore()
  const labels = new Map<number, Label>()

  function getLabelFor(count: number): Label {
    const label = labels.get(count) ?? LanguageMicroSettings.plural(forms, count, store.locale)(count)
    labels.set(count, label)
    return label
  }

  return { getLabelFor }
}

type CountParams = MaybeRefOrGetter<TranslationParams & { count: number | string }>

const HOURS = ['TOVU_PLURAL_HOURS_ONE_GENITIVE', 'TOVU_PLURAL_HOURS_TWO', 'TOVU_PLURAL_HOURS_MANY'] as const
const MINUTES = ['TOVU_PLURAL_MINUTES_ONE_GENITIVE', 'TOVU_PLURAL_MINUTES_TWO', 'TOVU_PLURAL_MINUTES_MANY'] as const

export function useLocalizedTimeString() {
  const store = useI18nStore()
  const { $t } = useI18n()

  function getCountText(keys: PluralForms<string>, source: CountParams): string {
    const params = toValue(source)
    return $t(LanguageMicroSettings.plural(keys, Number(params.count), store.locale), params)
  }

  /** Such as "2 hours" and "1 minute". */
  function getTimeString(hours: CountParams, minutes: CountParams) {
    return { hours: getCountText(HOURS, hours), minutes: getCountText(MINUTES, minutes) }
  }

  return { getTimeString }
}
