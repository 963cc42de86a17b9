/*
 * Gives a dropdown the payment systems that share a folded category with the opened one, and moves
 * the customer to the one they pick. The adapter supplies the deposit or the withdrawal store
 * according to `type`, and that choice also decides the analytics names and the target route. A
 * pick is reported, then the route is replaced, then the parent is told through `on-select`.
 */
import { computed, type EmitFn, onBeforeMount } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PaymentType } from '@/api/enums/payments'
import type { PaymentSystemData } from '@/api/types/finance/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { usePaymentStoreAdapter } from '@/payments/core/usePaymentStoreAdapter'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface CategoryItemSelectorProps {
  /** Chooses the store and the details page. */
  type: PaymentType
  /** The opened system. */
  paymentSystem: PaymentSystemData
  /** The systems are coins. */
  isCrypto?: boolean | null
}

export type CategoryItemSelectorEvents = { 'on-select': [id: string] }

/** Switches to another system of the opened one's folded category. */
export function usePaymentsCategoryItemSelector(
  props: CategoryItemSelectorProps,
  emit: EmitFn<CategoryItemSelectorEvents>,
) {
  const router = useAppRouter()
  const route = useAppRoute()
  const { isDeposit, categories, preselectedCampaignId, loadSystems } = usePaymentStoreAdapter(() => props.type)

  const selectedCurrency = computed(() => props.paymentSystem.paymentSystemId ?? '')
  // Empty when the opened system is in no folded category. If a folded category holds A, B and a
  // disabled C, opening A offers A and B. The disabled ones are dropped after the search, so a
  // disabled opened system still finds its category but is not listed itself.
  const systems = computed(() => {
    const category = categories.value.find(
      ({ isFolded, paymentSystems }) => isFolded && paymentSystems.some(({ id }) => id === selectedCurrency.value),
    )
    return category?.paymentSystems.filter(({ disabled }) => !disabled) ?? []
  })

  function selectPaymentMethod(id: string) {
    const system = systems.value.find((one) => one.id === id)
    // An id outside the offered list, such as a disabled system, is ignored: no event, no
    // navigation.
    if (!system) return
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: isDeposit.value
        ? EventActionGoogleAnalytics.DEPOSIT_MODAL_SELECT_METHOD_CLICKS
        : EventActionGoogleAnalytics.WITHDRAWAL_MODAL_SELECT_METHOD_CLICKS,
      event_label: isDeposit.value ? 'Deposit modal' : 'Withdrawal modal',
      click_text: system.name,
      system_id: id,
    })
    // Replacing keeps the systems that were tried out of the browser's history. The sum in the
    // address is carried over, and a missing campaign becomes undefined, which the router leaves
    // out of the query.
    void router.replace({
      name: isDeposit.value ? RouteName.DEPOSITS_DETAILS : RouteName.WITHDRAWALS_DETAILS,
      params: { name: id },
      query: { campaignId: preselectedCampaignId.value ?? undefined, sum: route.query.sum },
    })
    emit('on-select', id)
  }

  // A page opened directly by its address may have no categories yet. When they are already in the
  // store, no request is made.
  onBeforeMount(() => categories.value.length === 0 && loadSystems().catch(reportQuietly))

  return {
    selectedCurrency,
    currencyDropdownOptions: computed(() =>
      systems.value.map(({ id, name, logoSrc }) => ({ value: id, label: name ?? '', imageSrc: logoSrc || undefined })),
    ),
    selectPaymentMethod,
  }
}
