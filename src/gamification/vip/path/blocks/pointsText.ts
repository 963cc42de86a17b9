/*
 * Makes the text for a number of points: the formatted number and the word for "points" in the
 * right plural form. Both functions accept a plain value, a ref or a getter and read it inside a
 * computed, so the text follows the count and the language.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { LanguageMicroSettings } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { bonusCurrency } from '@/stores/money/Currency'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

type Count = MaybeRefOrGetter<number | null | undefined>

const WORDS = [
  'TOVU_PATH_TO_VIP_CARD_UNLOCK_POINTS_ONE',
  'TOVU_PATH_TO_VIP_CARD_UNLOCK_POINTS_TWO',
  'TOVU_PATH_TO_VIP_CARD_UNLOCK_POINTS_MANY',
] as const

/** The word "points" in the form that suits the count. */
export function usePathToVipLocalePoints(count: Count) {
  const { $t } = useI18n()
  const store = useI18nStore()
  // A missing count takes the form for 0, and until the store has a locale the Russian plural
  // rules apply.
  const localePointsText = computed(() =>
    $t(LanguageMicroSettings.plural(WORDS, toValue(count) || 0, store.locale || 'ru_RU')),
  )
  return { localePointsText }
}

/** Such as "500 points". */
export function usePathToVipFormattedPoints(
  points: Count,
  word: MaybeRefOrGetter<string> = usePathToVipLocalePoints(points).localePointsText,
) {
  // The bonus currency is passed only for the number's format. Its sign stays hidden because the
  // word follows the number.
  const formatMoney = useFormatMoney()
  return computed(
    () => `${formatMoney(toValue(points) ?? 0, { currency: bonusCurrency, hideCurrency: true })} ${toValue(word)}`,
  )
}
