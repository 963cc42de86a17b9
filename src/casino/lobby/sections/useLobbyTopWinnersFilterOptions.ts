/*
 * Supplies the periods of the top winners as options with an id and a translated label, from the
 * shortest to the longest. The list is computed, so it can follow a change of the translations.
 */
import { computed } from 'vue'
import { EgsTopWinnersFilter } from '@/api/enums/casino'
import { useI18n } from '@/stores/i18n/useI18n'

export function useLobbyTopWinnersFilterOptions() {
  const { $t } = useI18n()
  return {
    topWinnersFilterOptions: computed(() => [
      { id: EgsTopWinnersFilter.DAY, label: $t('TOVU_DATEPICKER_DAY') },
      { id: EgsTopWinnersFilter.WEEK, label: $t('TOVU_DATEPICKER_WEEK') },
      { id: EgsTopWinnersFilter.MONTH, label: $t('TOVU_DATEPICKER_MONTH') },
      { id: EgsTopWinnersFilter.ALL_TIME, label: $t('TOVU_DATEPICKER_ALL_TIME') },
    ]),
  }
}
