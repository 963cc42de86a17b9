/*
 * Drives the page that lists the withdrawal systems. On entry it refreshes the list, the customer
 * data and the statistics together, and then shows at most one dialog: the server's refusal or,
 * failing that, the demand for verification. A pick from the list is stopped by a standing
 * refusal, may ask about delays, and otherwise leads to the system's own page. Leaving the page
 * sets a flag that late loads look at, so that they open nothing over the next page.
 */
import { computed, onBeforeMount, onBeforeUnmount, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { openDocument } from '@/native/links/openDocument'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useLoadingError } from '@/payments/methods/useLoadingError'
import type { PaymentsListClick } from '@/payments/methods/usePaymentsListItem'
import { closeWithdrawalDialogs, WithdrawalDialogId } from '@/payments/withdrawals/withdrawalDialogs'
import { useVerification } from '@/profile/verification/useVerification'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { askDialog } from '@/stores/dialogs/askDialog'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useAdditionalVerificationModal } from './useAdditionalVerificationModal'
import { useWithdrawalsRefusal } from './useWithdrawalsRefusal'

const DAY_HOURS = 24

export function useWithdrawalsRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const customer = useCustomerDataStore()
  const withdrawal = useWithdrawalStore()
  const { isPaymentsCompanyFeeEnabled, paymentsCompanyFeeMoreLink } = usePaymentsConfig()
  const { isAccountVerificationRequired } = useVerification()
  const { openAdditionVerificationNeededModal } = useAdditionalVerificationModal()
  const { showLoadingError } = useLoadingError(router)
  const { showRefusal, ...refusal } = useWithdrawalsRefusal()

  // The last list shows while it is refreshed.
  const loading = ref(withdrawal.categories.length === 0)
  let isLeft = false
  // True from a pick until its question and route change have ended, so a second click meanwhile
  // is ignored.
  let isChoosing = false

  // There is no notice when the percentage is missing or zero, or when the fee is switched off in
  // the configuration.
  const companyFeeNotice = computed(() => {
    const { companyFeePercent, companyFeeHoursLimit } = withdrawal
    if (!companyFeePercent || !isPaymentsCompanyFeeEnabled.value) return undefined
    // Only two texts exist: a limit of 24 hours or less takes the first, and 25 or 72 hours take
    // the second. A missing limit counts as 0 and so takes the first.
    const isOneDay = (companyFeeHoursLimit ?? 0) <= DAY_HOURS
    const key = isOneDay ? 'TOVU_COMPANY_FEE_HOURS_LIST_24' : 'TOVU_COMPANY_FEE_HOURS_LIST_72'
    return {
      text: $t(key, { commission: String(companyFeePercent) }),
      labelAccept: paymentsCompanyFeeMoreLink.value ? $t('TOVU_COMPANY_FEE_HOURS_LIST_MORE') : undefined,
    }
  })

  // The failure is handled here, so callers need no catch of their own. After the page has been
  // left it is dropped, since nobody is there to see it.
  const loadSystems = () => withdrawal.loadWithdrawalSystems().catch((error) => isLeft || showLoadingError(error))

  async function enter() {
    // Each load deals with its own failure, so statistics that do not arrive cannot keep the list
    // from showing. The checks below wait for all three and thus see the refreshed account.
    await Promise.all([
      loadSystems(),
      useUserStore().loadCustomerData(true).catch(reportQuietly),
      useWithdrawalStatsStore().loadWithdrawalStats().catch(reportQuietly),
    ])
    if (isLeft) return
    loading.value = false
    // The refusal goes first, and the verification dialog opens only when there is no error code,
    // so the two do not cover each other.
    if (withdrawal.errorCode) showRefusal()
    else if (isAccountVerificationRequired.value && customer.isWithdrawalBlockedByVerif) {
      // Not awaited, because it stays pending until the customer has answered.
      void openAdditionVerificationNeededModal()
    }
  }

  async function acceptsDelays(): Promise<boolean> {
    const options = {
      title: $t('TOVU_PAYMENTS_DELAYS_POSSIBLE_TITLE'),
      confirmMessage: $t('TOVU_PAYMENTS_DELAYS_POSSIBLE_TEXT'),
      buttons: [
        { action: DialogAction.ADDITIONAL_BUTTON, label: $t('TOVU_PAYMENTS_DELAYS_POSSIBLE_CONFIRM_BTN') },
        { action: DialogAction.SECONDARY_CLICK, label: $t('TOVU_CONTINUE') },
      ],
    }
    // Only the continue button lets the pick go on. The button with the confirm label carries
    // ADDITIONAL_BUTTON and counts as a no, as does closing the dialog.
    return (await askDialog(options, WithdrawalDialogId.QUESTION)) === DialogAction.SECONDARY_CLICK
  }

  async function choose({ id, name, disabled, isDelaysPossible }: PaymentsListClick['system']) {
    // A declined delay, a missing id or a disabled system ends the pick before it is reported as a
    // selection.
    if ((isDelaysPossible && !(await acceptsDelays())) || !id || disabled) return
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_MODAL_SELECT_METHOD_CLICKS,
      event_label: 'Withdrawal modal',
      click_text: name,
      system_id: id,
    })
    // Replaces the list in the history, so going back from the system's page does not return to
    // this entry.
    await router.replace({ name: RouteName.WITHDRAWALS_DETAILS, params: { name: id } })
  }

  async function goToWithdrawalsDetailsRoute({ system }: PaymentsListClick) {
    // Asked on every pick, so no system can be opened from the list while the server refuses
    // withdrawals.
    if (withdrawal.errorCode) return showRefusal()
    if (isChoosing) return
    isChoosing = true
    // A system that turns out to be disabled leads back to this very list, which must go on working.
    await choose(system).finally(() => (isChoosing = false))
  }

  function goToDeposits() {
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICKS,
      event_label: 'Withdrawal modal',
      click_text: 'Deposits',
    })
    analytics.clickMap({ deposit: 'withdrawalListDepositLink' })
    void router.push({ name: RouteName.DEPOSITS })
    useEventsBus().emit(BusEvent.MODAL_CONTENT_SCROLL_TOP, {})
  }

  function onAcceptCompanyFeeHint() {
    analytics.pushDL(CommonEvent.SYSTEM_EVENT, {
      event: CommonEvent.SYSTEM_EVENT,
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_COMMISSION_MORE_CLICKS,
      event_label: 'Withdrawal method modal',
      click_text: $t('TOVU_COMPANY_FEE_HOURS_LIST_MORE'),
    })
    openDocument(paymentsCompanyFeeMoreLink.value ?? '')
  }

  onBeforeMount(enter)
  // The dialogs belong to this page and close with it, and the flag keeps a load that ends later
  // from opening a new one.
  onBeforeUnmount(() => {
    isLeft = true
    closeWithdrawalDialogs()
  })

  // The status reads loading only when the store had no categories on entry. Otherwise the store's
  // own list status shows from the start, also during the refresh.
  return {
    ...refusal,
    status: computed(() => (loading.value ? 'loading' : withdrawal.listStatus)),
    companyFeeNotice,
    isPaymentsCompanyFeeEnabled,
    loadSystems,
    goToWithdrawalsDetailsRoute,
    goToDeposits,
    onAcceptCompanyFeeHint,
  }
}
