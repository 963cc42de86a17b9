/*
 * Describes the football statistics of a match and turns a result into columns with a title, an
 * icon and both sides' counts. One table drives both the completeness check and the mapping, so a
 * new entry there also makes the check stricter.
 */
import { computed } from 'vue'
import type { HistoryMatchResult } from '@/api/types/finance/history'
import { useI18n } from '@/stores/i18n/useI18n'
import { useTheme } from '@/stores/theme/useTheme'
import { SportIconName } from '@/vocabulary/icons/SportIconName'

const COLUMNS = [
  {
    field: 'cornersScore',
    titleKey: 'TOVU_CORNERS',
    dark: SportIconName.FOOTBALL_STATISTICS_CORNER_KICKS_DARK,
    light: SportIconName.FOOTBALL_STATISTICS_CORNER_KICKS_LIGHT,
  },
  {
    field: 'yellowCards',
    titleKey: 'TOVU_YELLOW_CARDS',
    dark: SportIconName.FOOTBALL_STATISTICS_YELLOW_CARD_DARK,
    light: SportIconName.FOOTBALL_STATISTICS_YELLOW_CARD_LIGHT,
  },
  {
    field: 'redCards',
    titleKey: 'TOVU_RED_CARDS',
    dark: SportIconName.FOOTBALL_STATISTICS_RED_CARD_DARK,
    light: SportIconName.FOOTBALL_STATISTICS_RED_CARD_LIGHT,
  },
  {
    field: 'yellowRedCards',
    titleKey: 'TOVU_YELLOW_RED_CARDS',
    dark: SportIconName.FOOTBALL_STATISTICS_2_CARDS_DARK,
    light: SportIconName.FOOTBALL_STATISTICS_2_CARDS_LIGHT,
  },
] as const

/**
 * A score of 0 to 0 passes, because the object that holds it is truthy. Only an absent field
 * fails.
 */
export function hasCardStatistics(result: HistoryMatchResult): boolean {
  return COLUMNS.every(({ field }) => result[field])
}

export function useStatisticsColumns(getResult: () => HistoryMatchResult) {
  const { $t } = useI18n()
  const { isDark } = useTheme()

  // The getter is called inside the computed, so the columns follow the result as well as the
  // theme and the language.
  return computed(() =>
    COLUMNS.map(({ field, titleKey, dark, light }) => ({
      field,
      title: $t(titleKey),
      icon: isDark.value ? dark : light,
      home: getResult()[field]?.home ?? 0,
      away: getResult()[field]?.away ?? 0,
    })),
  )
}
