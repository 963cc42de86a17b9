/*
 * Derives the amount, sign and tone of a payment's row and reports a click on cancel. Sign and
 * tone both follow `isShownAsReturn`: a cancelled withdrawal of 5 is a positive "+$5" where the
 * site shows returns, and a void "-$5" elsewhere.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { AccountHistoryStatus } from '@/api/enums/history'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import type { ItemRowProps } from './rowProps'

export function useCustomerHistoryListItemPayment(props: ItemRowProps, onCancel: () => void) {
  const siteConfig = useSiteConfigStore()
  const formatMoney = useFormatMoney()

  const isCancelled = computed(() => props.item.status === AccountHistoryStatus.PAY_CANCELLED)
  /** Some sites show a cancelled withdrawal as money that came back. */
  const isShownAsReturn = computed(() => !!siteConfig.isAccHistoryV2PlusSignEnabled && isCancelled.value)
  /** The money never moved, so a declined deposit must not look like one that arrived. */
  const isVoid = computed(() => isCancelled.value && !isShownAsReturn.value)
  // Void is tested first, because a cancelled deposit still has a credit above zero.
  const isPositive = computed(() => !isVoid.value && ((props.item.credit ?? 0) > 0 || isShownAsReturn.value))

  const amount = computed(() => {
    const { credit, debit } = props.item
    // The credit wins if both sides are filled. Null and zero fall through, and with neither side
    // the text is empty.
    if (credit) return `+${formatMoney(credit)}`
    return debit ? `${isShownAsReturn.value ? '+' : '-'}${formatMoney(debit)}` : ''
  })

  function cancel() {
    // Reported first, so the click counts whatever the handler goes on to do.
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_CANCELLATION_CLICKS,
      event_label: 'History modal',
      click_text: 'Cancel',
    })
    onCancel()
  }

  return { amount, isPositive, isVoid, cancel }
}
