/*
 * Takes a click on a listed system to its details page. goToDepositsDetailsRoute screens the
 * click, reports it to analytics and then navigates with the query from getDetailsQuery, which the
 * deposits prefetch uses for its redirects as well. The isOpening flag is shared by the clicks of
 * one composable instance, so a second click during a navigation is dropped.
 */
import type { LocationQuery, LocationQueryRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { noop } from '@/kernel/values/functions'
import { findPaymentBonus } from '@/payments/bonus/usePaymentsBonuses'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import type { PaymentsListClick } from '@/payments/methods/usePaymentsListItem'
import { navigateTo } from '@/routing/navigateTo'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** A campaign travels on to the details page, and proposes its minimum unless the address names a sum. */
export function getDetailsQuery(campaignId: string | null | undefined, { sum }: LocationQuery): LocationQueryRaw {
  const minimum = findPaymentBonus(campaignId)?.minDepositAmount?.amount
  // vue-router leaves undefined values out of the address. With a minimum of 20, an address with
  // sum=75 keeps 75 and one without a sum gets 20; with neither there is no sum at all.
  return { campaignId: campaignId || undefined, sum: sum || minimum || undefined }
}

export function useDepositsDetailsNavigation() {
  const router = useAppRouter()
  const route = useAppRoute()
  const deposit = useDepositStore()
  let isOpening = false

  async function goToDepositsDetailsRoute({ system, isSlider, isHasBadge }: PaymentsListClick) {
    if (!system.id || system.disabled || isOpening) return
    if (isSlider) deposit.clearSubmitResponse()
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_MODAL_SELECT_METHOD_CLICKS,
      event_label: `Deposit modal${isSlider ? ' | Carousel' : ''}`,
      click_text: `${system.name}${isHasBadge ? ' | Gift' : ''}`,
      system_id: system.id,
    })
    // The click has been reported by now, even though an error on the list keeps the customer
    // here.
    if (deposit.errorMessage) return

    const query = getDetailsQuery(deposit.preselectedCampaignId, route.query)
    isOpening = true
    // A rejected navigation is swallowed so that the reset of isOpening is reached; otherwise this
    // instance would ignore later clicks.
    await navigateTo(router, { name: RouteName.DEPOSITS_DETAILS, params: { name: system.id }, query }, isSlider).catch(
      noop,
    )
    // A system that turns out to be disabled leads back to this very list, which must go on working.
    isOpening = false
  }

  return { goToDepositsDetailsRoute }
}
