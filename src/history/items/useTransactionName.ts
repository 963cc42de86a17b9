import type { HistoryFields } from '@/api/types/history'
import { replaceMoneyPlaceholders } from '@/kernel/text/placeholders'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** Gives an item's name with the amounts that the server left for the client to write. */
export function useTransactionName(): (item: HistoryFields) => string {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()

  return ({ txTypeName, placeholders }) =>
    replaceMoneyPlaceholders({
      text: txTypeName ?? '',
      placeholders: placeholders ?? [],
      formatMoney,
      countLabel: $t('TOVU_BONUSES_FREESPIN_COUNT'),
    })
}
