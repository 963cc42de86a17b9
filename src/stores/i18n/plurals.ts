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
