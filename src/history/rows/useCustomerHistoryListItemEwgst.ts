/*
 * Works out the price and the outcome of a lottery ticket's row. `payout` reuses the other two
 * values: an open ticket has none, and a finished one gets a text, a signed amount and its tone.
 */
import { computed } from 'vue'
import { AccountHistoryStatus } from '@/api/enums/history'
import { useHistoryMoney } from '@/history/items/historyFormats'
import { useI18n } from '@/stores/i18n/useI18n'
import type { ItemRowProps } from './rowProps'

export function useCustomerHistoryListItemEwgst(props: ItemRowProps) {
  const { $t } = useI18n()
  const money = useHistoryMoney()

  const isInProgress = computed(() => props.item.status === AccountHistoryStatus.LOTTERY_IN_PROGRESS)
  const price = computed(() => money(props.item.ticketPrice, props.currency))

  /** Nothing until the ticket has an outcome. */
  const payout = computed(() => {
    const { status, winAmount } = props.item
    if (isInProgress.value || status === AccountHistoryStatus.LOTTERY_REGISTERED) return undefined
    // Decided before the winnings are looked at: a ticket for 2 reads "Refund +$2".
    if (status === AccountHistoryStatus.LOTTERY_REGISTRATION_FAILED) {
      return { text: $t('TOVU_TRANSACTION_HISTORY_TICKET_REFUND'), amount: `+${price.value}`, isPositive: true }
    }
    // Other statuses count as drawn. A missing or zero win is a loss of the price, here "-$2".
    return winAmount
      ? {
          text: $t('TOVU_TRANSACTION_HISTORY_SUMM_PAYOUT'),
          amount: `+${money(winAmount, props.currency)}`,
          isPositive: true,
        }
      : { text: $t('TOVU_TRANSACTION_HISTORY_TICKET_LOST_2'), amount: `-${price.value}`, isPositive: false }
  })

  return { isInProgress, price, payout }
}
