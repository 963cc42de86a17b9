import type { LocationQueryRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { DepositSystem } from '@/api/types/finance/payments'
import { noop } from '@/kernel/values/functions'
import { getDefaultInitValue, isValueInRange } from '@/payments/amount/amountText'
import { findPaymentBonus } from '@/payments/bonus/usePaymentsBonuses'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import type { PaymentsListClick } from '@/payments/methods/usePaymentsListItem'
import { navigateTo } from '@/routing/navigateTo'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** A campaign travels on to the details page, and proposes its minimum unless the address names a sum. */
export function getDetailsQuery(campaignId: string | null | undefined, { sum }: LocationQueryRaw): LocationQueryRaw {
  const minimum = findPaymentBonus(campaignId)?.minDepositAmount?.amount
  return { campaignId: campaignId || undefined, sum: sum || minimum || undefined }
}

const getLimits = ({ minAmount, maxAmount }: Pick<DepositSystem, 'minAmount' | 'maxAmount'>) => ({
  minAmount: minAmount?.amount ?? 1,
  maxAmount: maxAmount?.amount ?? 0,
})

/** What the customer has chosen at the other method that they come from, if this one takes it too. */
function getChosenAmount(system: DepositSystem): string | undefined {
  const deposit = useDepositStore()
  const { previousRoute } = useRouterStore()
  const left = deposit.paymentSystemData
  if (!left || left.id === system.id || previousRoute?.name !== RouteName.DEPOSITS_DETAILS) return undefined
  // A coin's page has no amount, and passes on the one that it came with.
  const amount = deposit.formProps ? deposit.amountAsNumber : Number(previousRoute.query.sum)
  const preset = getDefaultInitValue(deposit.selectedBonusMinAmount || deposit.defaultInputValue, getLimits(left))
  const isChosen = amount !== preset || amount === Number(deposit.selectedChoice)
  return isChosen && isValueInRange(amount, getLimits(system)) ? String(amount) : undefined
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
    if (deposit.errorMessage) return

    const sum = getChosenAmount(system) ?? route.query.sum
    const query = getDetailsQuery(deposit.preselectedCampaignId, { sum })
    isOpening = true
    await navigateTo(router, { name: RouteName.DEPOSITS_DETAILS, params: { name: system.id }, query }, isSlider).catch(
      noop,
    )
    // A system that turns out to be disabled leads back to this very list, which must go on working.
    isOpening = false
  }

  return { goToDepositsDetailsRoute }
}
