import { type PluralForms, usePluralFormLabelsCache } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'

/** Gives texts like "3 goals", which follow the translations as they arrive. */
export function useCountLabel([one, few, many]: PluralForms<string>): (count: number) => string {
  const { $translate } = useI18n()
  const formOf = (key: string) => (count: number) => $translate(key, { count: String(count) })
  const { getLabelFor } = usePluralFormLabelsCache([formOf(one), formOf(few), formOf(many)])
  return (count) => getLabelFor(count).value
}
