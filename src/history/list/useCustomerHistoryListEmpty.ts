/*
 * Decides what an empty history list says and where its button leads. The filter selects an entry
 * of EMPTY_STATES, and the heading, text, target and button label are computed from it, so they
 * change with the filter. A click is reported first, for the filters that have a report, and then
 * opens the target.
 */
import { computed } from 'vue'
import type { RouteParamsRawGeneric } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { HistoryFilter } from '@/api/enums/history'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { TargetParamWithdrawal } from '@/vocabulary/analytics/clickMapTargets'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Only the heading is required. Without a button text no button label is given, whatever the
 * target.
 */
interface EmptyState {
  heading: string
  text?: string
  button?: string
  /** The sports line when absent. */
  target?: { name: string; params?: RouteParamsRawGeneric }
}

/** The texts are translation keys. */
const EMPTY_STATES: Partial<Record<HistoryFilter, EmptyState>> = {
  [HistoryFilter.ALL]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_ALL',
    text: 'TOVU_CUSTOMER_HISTORY_NOT_FOUND_ALL',
    button: 'TOVU_CUSTOMER_HISTORY_MAKE_BET',
  },
  [HistoryFilter.ALL_BETS]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_ALL_BETS',
    text: 'TOVU_CUSTOMER_HISTORY_NOT_FOUND_ALL_BETS',
    button: 'TOVU_CUSTOMER_HISTORY_MAKE_BET',
  },
  [HistoryFilter.ALL_DEPOSITS]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_ALL_DEPOSITS',
    text: 'TOVU_CUSTOMER_HISTORY_NOT_FOUND_ALL_DEPOSITS',
    button: 'TOVU_CUSTOMER_HISTORY_REPLENISH',
    target: { name: RouteName.DEPOSITS },
  },
  [HistoryFilter.ALL_WITHDRAWALS]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_ALL_WITHDRAWALS',
    text: 'TOVU_CUSTOMER_HISTORY_NOT_FOUND_ALL_WITHDRAWALS',
    button: 'TOVU_CUSTOMER_HISTORY_PAYMENTS',
    target: { name: RouteName.WITHDRAWALS },
  },
  [HistoryFilter.ALL_BONUS]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_ALL_BONUS',
    text: 'TOVU_CUSTOMER_HISTORY_NOT_FOUND_ALL_BONUSES',
    button: 'TOVU_CUSTOMER_HISTORY_TAKE_BONUS',
    target: { name: RouteName.PROMOTIONS, params: { categoryId: 'bonuses' } },
  },
  [HistoryFilter.LOTTERY]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_LOTTERY',
    text: 'TOVU_CUSTOMER_HISTORY_NOT_FOUND_ALL_LOTTERY',
    button: 'TOVU_CUSTOMER_HISTORY_TO_LOTTERY',
    target: { name: RouteName.NATIONAL_LOTTERY },
  },
  [HistoryFilter.ALL_EGS]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_ALL_EGS',
    text: 'TOVU_CUSTOMER_HISTORY_NOT_FOUND_ALL_EGS',
    button: 'TOVU_CUSTOMER_HISTORY_TO_SLOTS',
    target: { name: CasinoRouteName.CASINO_LOBBY },
  },
  [HistoryFilter.ZERADURO]: {
    heading: 'TOVU_CUSTOMER_HISTORY_EMPTY_ZERADURO',
    text: 'TOVU_SHOP_NO_HISTORY',
    button: 'TOVU_GO_TO_SHOP',
    target: { name: RouteName.LOYALTY_PROGRAM },
  },
}

/**
 * Only deposits, withdrawals and bonuses are reported; a click under another filter sends nothing.
 * Deposits and bonuses send the label as the customer sees it, in the current language, while
 * withdrawals send a fixed English word.
 */
function reportButtonClick(filter: HistoryFilter, label: string) {
  const { clickMap, pushDL } = useAnalyticsService()
  const event_label = 'History modal'
  if (filter === HistoryFilter.ALL_DEPOSITS) {
    const event_action = EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICKS
    clickMap({ deposit: 'userProfileHistoryDeposits' })
    pushDL(CommonEvent.ACTION_BUTTON, { event_action, event_label, click_text: label })
  } else if (filter === HistoryFilter.ALL_WITHDRAWALS) {
    const event_action = EventActionGoogleAnalytics.WITHDRAWAL_LEAD_BUTTON_CLICKS
    clickMap({ withdrawal: TargetParamWithdrawal.USER_PROFILE_HISTORY })
    pushDL(CommonEvent.ACTION_BUTTON, { event_action, event_label, click_text: 'Withdrawals' })
  } else if (filter === HistoryFilter.ALL_BONUS) {
    pushDL(CommonEvent.ACTION_BUTTON, { event_action: 'Bonus lead button clicks', click_text: label })
  }
}

/**
 * The props are read inside the computed values, so pass the reactive object itself; a plain copy
 * would freeze the texts at the first filter.
 */
export function useCustomerHistoryListEmpty(props: { filter: HistoryFilter; isButtonHidden?: boolean }) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const { routeNameToSportLine } = useHomePageType()

  // A filter without an entry, such as PENDING_BETS, gets the general heading, with no text and no
  // button.
  const state = computed((): EmptyState => EMPTY_STATES[props.filter] ?? { heading: 'TOVU_NOTHING_FOUND' })
  // Entries without a target, such as those for all items and for bets, lead to the sports line
  // under the route name that the home page type gives.
  const target = computed(() => state.value.target ?? { name: routeNameToSportLine.value })
  const buttonLabel = computed(() => {
    const { button } = state.value
    // An empty label stands for no button. It also covers a target whose route is not registered
    // in this app, so that the button cannot lead nowhere.
    return button && !props.isButtonHidden && isRouteRegistered(target.value.name) ? $t(button) : ''
  })

  // The label is read before the navigation starts, while the filter is still the one that was
  // clicked.
  function onButtonClick() {
    reportButtonClick(props.filter, buttonLabel.value)
    void router.push(target.value)
  }

  // Hiding the button also swaps the filter's own heading for the profile's general one, but
  // leaves the text as it is.
  return {
    heading: computed(() => $t(props.isButtonHidden ? 'TOVU_CUSTOMER_PROFILE_EMPTY_TITLE' : state.value.heading)),
    text: computed(() => state.value.text && $t(state.value.text)),
    buttonLabel,
    onButtonClick,
  }
}
