/*
 * Runs the page that lists the deposit systems: loads its data, derives its status and supplies
 * its actions and error hint. enter starts before mounting and waits for the withdrawal stats, the
 * payment bonuses and the list together. It then remembers the previous page, ends the loading
 * state, may invite the customer to verify and follows a 'last' query. Meanwhile the mount hook
 * tidies the address. The status reads 'loading' until the loads are over and lastDepositedId is
 * empty; from then on the store's listStatus shows through.
 */
import { storeToRefs } from 'pinia'
import { computed, onBeforeMount, onMounted, onScopeDispose, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerConfig } from '@/api/enums/customer'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { usePaymentsBonuses } from '@/payments/bonus/usePaymentsBonuses'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { ErrorCodeDeposit } from '@/payments/core/paymentsEnums'
import { usePaymentsDepositsNavigation } from '@/payments/core/usePaymentsDepositsNavigation'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { useDepositsNavigation } from '@/payments/deposits/useDepositsNavigation'
import { useLoadingError } from '@/payments/methods/useLoadingError'
import { usePaymentsErrorModal } from '@/payments/methods/usePaymentsErrorModal'
import { isRouteRegistered, useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { showEkycInvitation } from './showEkycInvitation'

export function useDepositsRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const analytics = useAnalyticsService()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const payments = usePaymentsStore()
  const deposit = useDepositStore()
  const bonuses = useBonusStore()
  const { isPaymentsBonusSelectorOnListEnabled } = usePaymentsConfig()
  const { isPaymentBonuses } = usePaymentsBonuses()
  const { setPreviousPageUrl } = useDepositsNavigation()
  const { pushToDepositsPage } = usePaymentsDepositsNavigation()
  // Created during setup because it notes the current destination. A load that fails later, a
  // retry through loadSystems included, shows no dialog to a customer who is headed elsewhere by
  // then.
  const { showLoadingError } = useLoadingError(router)

  const loading = ref(true)
  let isLeft = false

  const isEkycVerificationShown = computed(
    () => customer.isEkycRequestable && isRouteRegistered(RouteName.CUSTOMER_VERIFICATION),
  )
  const isBonusSelectorOnListVisible = computed(
    () => isPaymentBonuses.value && !!isPaymentsBonusSelectorOnListEnabled.value,
  )

  // The failure is handled here and the promise still resolves, so a refused list does not stop
  // enter.
  const loadSystems = () => deposit.loadDepositSystems().catch(showLoadingError)

  async function enter() {
    // The loads run side by side, and failed withdrawal stats are only reported because the list
    // can do without them.
    await Promise.all([payments.loadWithdrawalStats().catch(reportQuietly), bonuses.getPaymentBonuses(), loadSystems()])
    // Everything below acts on the customer's current place: after they have left, it would
    // replace the remembered page, open a dialog or navigate on their behalf.
    if (isLeft) return
    setPreviousPageUrl()
    loading.value = false
    // Only a truthy flag counts as invited; a missing config or key leads to the invitation as
    // well.
    const wasInvited = customer.customerConfig?.[CustomerConfig.IS_EKYC_POPUP_ON_FIRST_LOGIN_SHOWN]
    if (isEkycVerificationShown.value && !wasInvited) void showEkycInvitation()
    if ('last' in route.query) void pushToDepositsPage({ needToReplace: true })
    // An id left in the store would keep the status at 'loading', whatever listStatus says.
    deposit.setLastDepositedId(undefined)
  }

  function goToWithdrawals() {
    analytics.clickMap({ withdrawal: 'depositListWithdrawalLink' })
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_LEAD_BUTTON_CLICKS,
      event_label: 'Deposit modal',
      click_text: 'Withdrawals',
    })
    void router.push({ name: RouteName.WITHDRAWALS })
    // The push is not awaited, so the scroll event goes out while the navigation is still
    // starting.
    useEventsBus().emit(BusEvent.MODAL_CONTENT_SCROLL_TOP, {})
  }

  onBeforeMount(enter)
  onScopeDispose(() => (isLeft = true))
  onMounted(() => {
    // The prefetch returns early while this flag is pending. It is used up here so that a later
    // visit prefetches again.
    payments.consumeDepositsPrefetchSkipPending()
    // The store holds the campaign now. In the address it would come back after the customer has declined it.
    if (route.name === RouteName.DEPOSITS && !deposit.isDetailsRedirectPending && 'campaignId' in route.query) {
      // Of the query only the sum survives: ?campaignId=102&sum=75&redirect=false becomes ?sum=75.
      // During a pending details redirect this is skipped, as a replace would compete with the
      // push already under way.
      void router.replace({ name: RouteName.DEPOSITS, query: { sum: route.query.sum } })
    }
  })

  // storeToRefs keeps both values live; plain destructuring would freeze them as they were at
  // setup.
  const { errorCode, errorMessage } = storeToRefs(deposit)
  return {
    status: computed(() => (loading.value || deposit.lastDepositedId ? 'loading' : deposit.listStatus)),
    isEkycVerificationShown,
    isBonusSelectorOnListVisible,
    isPaymentBonusesBeforeDeposit: computed(
      () =>
        isBonusSelectorOnListVisible.value &&
        !!siteConfig.isBonusListBeforeDepositEnabled &&
        !bonuses.isBonusChooserShownBeforeDeposits,
    ),
    loadSystems,
    goToWithdrawals,
    ...usePaymentsErrorModal(errorCode, errorMessage, {
      // Given as a function, so the title is translated when it is read and not once at setup.
      titleMap: () => ({ [ErrorCodeDeposit.EKYC_NEEDED]: $t('TOVU_EKYC_NEEDED_TITLE') }),
      routeMap: { [ErrorCodeDeposit.EKYC_NEEDED]: RouteName.CUSTOMER_VERIFICATION },
      defaultButtonLabel: () => $t('TOVU_NOTIFICATION_VERIFICATION_BUTTON'),
    }),
  }
}
