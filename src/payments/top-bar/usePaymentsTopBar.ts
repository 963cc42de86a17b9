/*
 * Works out the title, the icon and the back action of the bar above the payment pages. The page,
 * the route's query and the payment store decide together whether there is a list to return to, an
 * earlier step to fall back on, or neither. `listRoute`, `step` and `skipsList` feed both the icon
 * and `onBack`, so a change to one of them alters what is shown and where a press leads.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PaymentType } from '@/api/enums/payments'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { usePaymentStoreAdapter } from '@/payments/core/usePaymentStoreAdapter'
import { PaymentsPage } from '@/payments/PaymentsPage'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { returnToRoute } from './returnToRoute'

export interface PaymentsTopBarProps {
  /** The page that the bar stands on. */
  page: PaymentsPage
  /** Chooses the store. */
  paymentType?: PaymentType
}

/**
 * An HTML entity, so the title has to be rendered as HTML. Plain text taken from the store is
 * escaped for that reason before it joins the title.
 */
const EMPTY_TITLE = '&nbsp;'

const STEP_TITLES: Partial<Record<PaymentsFormStep, string>> = {
  [PaymentsFormStep.NEW_CARD]: 'TOVU_CARD_DETAILS',
  [PaymentsFormStep.CVC]: 'TOVU_ENTER_CVV_CODE',
}

const PAGE_TITLES: Partial<Record<PaymentsPage, string>> = {
  [PaymentsPage.MOBILE_DEPOSITS]: 'TOVU_DEPOSIT_REFILL',
  [PaymentsPage.DESKTOP_DEPOSITS]: 'TOVU_DEPOSIT_REFILL',
  [PaymentsPage.MOBILE_WITHDRAWALS]: 'TOVU_BANK_TRANSFER',
  [PaymentsPage.DESKTOP_WITHDRAWALS]: 'TOVU_BANK_TRANSFER',
  [PaymentsPage.DESKTOP_BONUS_EXCHANGE_DETAILS]: 'JSP_ENCASH_MOBILE_TITLE',
}

/**
 * A page that is missing here counts as no details page: it gets no list route, no arrow and no
 * default step.
 */
const LIST_OF_DETAILS: Partial<Record<PaymentsPage, string>> = {
  [PaymentsPage.DEPOSIT_DETAILS]: RouteName.DEPOSITS,
  [PaymentsPage.WITHDRAWAL_DETAILS]: RouteName.WITHDRAWALS,
}

export function usePaymentsTopBar(props: PaymentsTopBarProps) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const analytics = useAnalyticsService()
  const customer = useCustomerDataStore()
  const payment = usePaymentStoreAdapter(() => props.paymentType)

  /** Only a details page has one. */
  const listRoute = computed(() => LIST_OF_DETAILS[props.page])
  // A system without a form, such as a coin, names no step.
  const step = computed(() => payment.formStep.value ?? (listRoute.value && PaymentsFormStep.INITIAL))
  const isFirstStep = computed(() => step.value === PaymentsFormStep.INITIAL)
  // The presence of the key counts, not its value, so `?campaignId=` is enough. The same goes for
  // `fromDepositFail` below.
  const isFromCampaign = computed(() => 'campaignId' in route.query || !!payment.preselectedCampaignId.value)
  const isFromDepositFail = computed(() => 'fromDepositFail' in route.query)
  /** The "Deposit" buttons open this system without the list, so there is no list to go back to. */
  const skipsList = computed(
    () =>
      !isFromCampaign.value && isFirstStep.value && customer.lastDepositedSystemId === payment.paymentSystemId.value,
  )

  /** A later step may keep the title, and then only its form tells that it has come. */
  const hiddenHint = computed(() => {
    // The newest step is the last in the list, and its first field that is not hidden gives the
    // hint. Without steps, or without a title on that field, the hint is empty.
    const fields = payment.nextSteps.value?.at(-1)?.uiFormSchema.fields
    const asked = fields?.find(({ hidden }) => !hidden)?.title
    return asked ? `<span class="visually-hidden">${escapeHtml(asked)}</span>` : ''
  })

  const title = computed(() => {
    if (route.name === RouteName.REGISTRATION_COMPLETION) return EMPTY_TITLE
    // A step's title goes before the page's. On the new card step the title is the card details
    // one, whatever the page.
    const key = (step.value && STEP_TITLES[step.value]) || PAGE_TITLES[props.page]
    // The hidden hint is added only where the system's name, or the blank, serves as the title. A
    // translated title stands alone.
    return key ? $t(key) : (escapeHtml(payment.name.value) || EMPTY_TITLE) + hiddenHint.value
  })

  // A failed deposit gives a cross on any page. Otherwise only details pages have an icon: a cross
  // if the list was skipped, an arrow if it can be gone back to.
  const prefixIcon = computed(() => {
    if (isFromDepositFail.value) return CommonIconName.CROSS
    if (!listRoute.value) return undefined
    return skipsList.value ? CommonIconName.CROSS : CommonIconName.ARROW_LEFT
  })

  function reportBack() {
    const isDeposit = payment.isDeposit.value
    analytics.clickMap({ [isDeposit ? 'depositMethod' : 'withdrawalMethod']: 'backToList' })
    // Without a payment type only the click map entry is sent.
    if (!props.paymentType) return
    analytics.pushDL(CommonEvent.SYSTEM_EVENT, {
      click_text: 'Back',
      event_action: isDeposit
        ? EventActionGoogleAnalytics.DEPOSIT_BACK_TO_LIST_CLICKS
        : EventActionGoogleAnalytics.WITHDRAWAL_BACK_TO_LIST_CLICKS,
      event_label: isDeposit ? 'Deposit method modal' : 'Withdrawal method modal',
      system_id: payment.paymentSystemId.value,
    })
  }

  // The steps must exist as well as the current one not being the first. A system without steps
  // has nothing to clear.
  const hasStepBefore = computed(() => !!payment.nextSteps.value && !isFirstStep.value)

  // The checks run from the nearest way back to the farthest: clear the current step, go back in
  // history where no list applies, then go to the list. A deposit on its second step with steps in
  // the store therefore stays on the page and drops that step.
  function onBack() {
    // Returns before the report, so leaving after a failed deposit is not counted as a return to
    // the list.
    if (isFromDepositFail.value) return void router.replace({ name: RouteName.HOME })
    // A withdrawal reports on each step, a deposit only on its first.
    if (props.paymentType === PaymentType.WITHDRAWAL || isFirstStep.value) reportBack()

    if (hasStepBefore.value) payment.clearCurrentStep()
    else if (!listRoute.value || skipsList.value) router.forceBack()
    else if (isFirstStep.value) returnToRoute(router, listRoute.value)
    else void router.replace({ name: listRoute.value })
  }

  // Takes the same handler that is returned to the caller, so both ways back follow one order of
  // checks. `hasStepBefore` is passed as a ref, and its value can change with the step.
  useCloseOnBack(onBack, hasStepBefore)

  function onCashierVideos() {
    payment.setCashierVideoView(true)
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: 'Deposit method info click',
      system_id: payment.paymentSystemId.value,
    })
  }

  return {
    title,
    prefixIcon,
    hasCashierVideos: computed(
      () => !!listRoute.value && isFirstStep.value && !!payment.paymentSystemData.value?.cashierVideos?.length,
    ),
    onBack,
    onCashierVideos,
  }
}
