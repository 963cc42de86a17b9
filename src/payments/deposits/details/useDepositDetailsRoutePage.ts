/*
 * Drives the page of one deposit system, from its opening to its leaving. Entering clears
 * leftovers in the stores and reloads the customer, while a separate step loads the bonuses and
 * reports the opening to analytics. Both run on mounting and again when the address changes within
 * the details route. A third path watches the balance and refreshes a crypto system when money
 * arrives. The view receives only computed values, drawn from the stores and one local flag.
 */
import { computed, onBeforeMount, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerVerificationStatus } from '@/api/enums/verification'
import type { DepositSystemData } from '@/api/types/finance/payments'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { describeBonus } from '@/payments/bonus/bonusFacts'
import { findPaymentBonus, usePaymentsBonuses } from '@/payments/bonus/usePaymentsBonuses'
import { findBonusByCampaignId } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { useDepositsNavigation } from '@/payments/deposits/useDepositsNavigation'
import { useCommonPaymentSystemDetailsPage } from '@/payments/system/useCommonPaymentSystemDetailsPage'
import { useAppRoute } from '@/routing/useAppRouter'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Customers with these statuses are not asked to verify. The unknown element type lets includes
 * accept a status of any type.
 */
const UNDER_WAY_OR_PASSED: readonly unknown[] = [
  CustomerVerificationStatus.IN_PROCESS,
  CustomerVerificationStatus.SUCCESS,
]

export function useDepositDetailsRoutePage() {
  const route = useAppRoute()
  const analytics = useAnalyticsService()
  const { currency } = useCurrency()
  const user = useUserStore()
  const customer = useCustomerDataStore()
  const payments = usePaymentsStore()
  const deposit = useDepositStore()
  const bonuses = useBonusStore()
  const finance = useCustomerFinanceStore()
  const { setPreviousPageUrl } = useDepositsNavigation()
  // It never returns to false, so a later address change does not bring back the loading state
  // through this flag.
  const isCustomerReloaded = ref(false)

  useCommonPaymentSystemDetailsPage(deposit)
  usePaymentsBonuses()

  /** A coin's page stays in place while the next coin loads. Every other system goes at once. */
  const paymentSystem = computed<DepositSystemData | null>((previous) =>
    deposit.paymentSystemStatus === 'loading' && previous?.isCrypto ? previous : deposit.paymentSystemData,
  )

  // The store resets run synchronously, before the first await, so the opening report that starts
  // right after already sees them. The withdrawal statistics load on their own, and only the
  // customer data is waited for.
  async function enter() {
    deposit.setRedirectDepositedSystemId('')
    deposit.setDetailsRedirectPending(false)
    deposit.setCardExpirationDate('')
    bonuses.setChoosingBonusBeforeDeposit(false)
    payments.loadWithdrawalStats().catch(reportQuietly)
    await user.loadCustomerData(true).catch(reportQuietly)
    isCustomerReloaded.value = true
  }

  async function reportOpening() {
    // These are read before the wait, so the report still describes the system that was opened if
    // the store moves on meanwhile. The campaign id is read afterwards and is the one current at
    // that time.
    const { paymentSystemId, hasDepositBonusSelect } = deposit
    setPreviousPageUrl()
    await bonuses.getPaymentBonuses()
    const campaignId = deposit.preselectedCampaignId
    const bonus = findPaymentBonus(campaignId)
    // Without a preselected campaign the spread adds nothing, so the bonus fields and the currency
    // are left out. With one, bonus_toggle tells whether its bonus was found.
    analytics.pushDL(PaymentEvent.OPEN_DEPOSIT_METHOD, {
      event_action: 'Deposit method opened',
      system_id: paymentSystemId,
      bonus_selection: hasDepositBonusSelect,
      ...(campaignId && { bonus_toggle: !!bonus, ...describeBonus(bonus), currency: currency.value }),
    })
    analytics.push(YandexEvent.Z_OPEN_DEPOSIT_METHOD, { deposits: { openDepositMethod: paymentSystemId } })
  }

  // Coins arrive without an answer to this page, and may use up a bonus.
  watch(
    () => (finance.isBalanceKnown ? finance.balance : Infinity),
    async (balance, earlier) => {
      // An unknown balance counts as Infinity, so the first known value is no rise and is ignored.
      // A change from 10 to 25 on a crypto page goes on to refresh, and one from 25 to 10 does
      // not.
      if (balance <= earlier || !paymentSystem.value?.isCrypto) return
      await deposit.refreshPaymentSystem()
      // The list must be read after the refresh, because a campaign that is gone from it is ended
      // here.
      const { depositBonusList, preselectedCampaignId, endCampaign } = deposit
      if (!findBonusByCampaignId(depositBonusList, Number(preselectedCampaignId))) endCampaign()
    },
  )
  onBeforeMount(enter)
  onMounted(reportOpening)
  onBeforeUnmount(() => deposit.leavePaymentSystem())
  // Mount hooks do not run again when the router reuses the component for another system, so this
  // repeats their work. The name check keeps it from running when the address changes because the
  // customer leaves.
  watch(
    () => route.fullPath,
    () => route.name === RouteName.DEPOSITS_DETAILS && Promise.all([enter(), reportOpening()]),
  )

  return {
    paymentSystem,
    loading: computed(() => !isCustomerReloaded.value || !paymentSystem.value),
    showVerification: computed(
      () =>
        !!paymentSystem.value?.forcedCustomerVerificationRequired &&
        !UNDER_WAY_OR_PASSED.includes(customer.verificationStatus),
    ),
  }
}
