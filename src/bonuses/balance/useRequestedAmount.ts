/*
 * Feeds the line that shows the money waiting in withdrawal requests and lets the customer cancel
 * them. The amount comes from the user's profile, the count from the withdrawal statistics or the
 * profile, and the line shows only when both are above zero. Cancelling goes through a dialog that
 * an ancestor must provide by injection.
 */
import { computed, inject, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { WithdrawalCancelSource } from '@/api/enums/payments'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { withdrawalCancellationConfirmKey } from './withdrawalCancellationConfirmKey'

export interface RequestedAmountProps {
  /** Where the line stands, for analytics. */
  location?: string
  /** The same for the server. */
  cancelSource: WithdrawalCancelSource
}

export function useRequestedAmount(props: RequestedAmountProps, close: () => void) {
  const useCancellation = inject(withdrawalCancellationConfirmKey, undefined)
  // The explicit undefined default keeps Vue from warning about the absent key, and this error
  // takes the warning's place.
  if (!useCancellation) throw new Error('withdrawalCancellationConfirmKey is not provided')
  // The injected value is a function that makes the dialog's methods, so it is called here, during
  // setup.
  const { showWithdrawalCancellationConfirmModal } = useCancellation()
  const formatMoney = useFormatMoney()
  const user = useUserStore()
  const stats = useWithdrawalStatsStore()
  const history = useCustomerHistoryStore()

  const requested = computed(() => user.profileData?.requestedWithdrawals)
  const amount = computed(() => requested.value?.requestedAmount ?? 0)
  // The statistics come later than the profile, whose own count keeps the line's place until then.
  const count = computed(() => stats.withdrawalStatsData?.requestedCount ?? requested.value?.requestedCount)

  async function cancel() {
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_CANCELLATION_CLICKS,
      event_label: 'Profile modal',
      click_text: 'Cancel',
    })
    // Read before close(), so that the dialog gets the values of the moment of the press, whatever
    // closing does to the component.
    const { location, cancelSource } = props
    close()
    await showWithdrawalCancellationConfirmModal({ isFullWithdrawal: true, location, cancelSource })
  }

  watch(amount, (now, before) => {
    // A logout empties it too.
    if (now < before && user.profileData) history.updateCustomerHistory(history.orderFilter).catch(reportQuietly)
  })

  return {
    isShown: computed(() => !!amount.value && !!count.value),
    formattedAmount: computed(() => formatMoney(amount.value)),
    cancel,
  }
}
