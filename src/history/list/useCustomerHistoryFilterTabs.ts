/*
 * Builds the history's filter tabs, which follow the site's settings and the shop's offer as these
 * change.
 */
import { computed } from 'vue'
import { HistoryFilter } from '@/api/enums/history'
import { useI18n } from '@/stores/i18n/useI18n'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'

export function useCustomerHistoryFilterTabs(isShopOffered: () => boolean) {
  const { $t } = useI18n()
  const isSportlineEnabled = useIsSportlineEnabled()

  return computed(() => {
    const tabs = [
      { id: HistoryFilter.ALL, label: $t('TOVU_ALL') },
      { id: HistoryFilter.ALL_BONUS, label: $t('TOVU_BONUSES') },
      { id: HistoryFilter.ALL_DEPOSITS, label: $t('TOVU_DEPOSITS') },
      { id: HistoryFilter.ALL_WITHDRAWALS, label: $t('TOVU_PAYMENTS') },
    ]
    // The insertions depend on their order. With sports and shop enabled the result is all, bets,
    // shop, casino, bonuses, deposits, withdrawals.
    if (isSportlineEnabled.value) tabs.splice(1, 0, { id: HistoryFilter.ALL_BETS, label: $t('TOVU_BETS') })
    tabs.splice(2, 0, { id: HistoryFilter.ALL_EGS, label: $t('TOVU_ALL_EGS') })
    if (isShopOffered()) tabs.splice(2, 0, { id: HistoryFilter.ZERADURO, label: $t('TOVU_SHOP') })
    return tabs
  })
}
