/*
 * Holds the points of the logged-in customer and keeps them fresh from three sides: loads that
 * screens ask for, a poll, and pushed events. Answers and events end up in one `points` object,
 * from which the exposed numbers and texts are computed with 0 or an empty string as fallback.
 * Loads pass through guards that drop unwanted answers, and through a change log that keeps an
 * event from being undone by an older answer. A login clears everything for the next customer.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doConfirmBonus, getBonusLoyalty } from '@/api/operations/bonuses/loyalty'
import type { LoyaltyPoints } from '@/api/types/bonuses/loyaltyPoints'
import type { SubscriptionPayloads } from '@/api/types/subscriptions'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { isNumber } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

const POLLING_PERIOD = 20_000

async function requestPoints(silent: boolean) {
  // The three numbers may be missing, which the computed values below turn into 0.
  const count = optional(isNumber)
  const loyalty = optional({ amountNumber: count, progress: count, remainingAmountNumber: count })
  return readRecord(await getBonusLoyalty(useGraphqlClient(), {}, { silent }), { loyalty })
}

/**
 * The fields that both click events share. The money amount is the worth of one point times the
 * points: if `oneCoin` were 0.01, 500 points would be reported as 5.
 */
function describeExchange(points: number, label: string) {
  return {
    click_text: 'Exchange',
    event_label: label,
    amount: useBonusStore().oneCoin * points,
    currency: useCurrencyStore().currency,
    loyalty_points_amount: points,
  }
}

function sendMetricsBonusCardClick(rewardId: number, bonusName: string, price: number, label: string) {
  useAnalyticsService().pushDL(MarketingEvent.LOYALTY_POINTS_BONUS_CARD_CLICK, {
    ...describeExchange(price, label),
    event_action: EventActionGoogleAnalytics.LOYALTY_BONUS_CARD_CLICK,
    bonus_name: bonusName,
    reward_id: rewardId,
  })
}

/** The customer's loyalty points. Its first use starts a poll for the life of the page, so the start leaves it alone. */
export const useBonusLoyaltyStore = defineStore('bonus-loyalty-store', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessOvertaken = createOvertakingGuard()
  const changes = createChangeLog()

  const points = shallowRef<LoyaltyPoints>({})
  const bonusLoaded = ref(false)
  /** True after any load, whatever the server says. */
  const isParticipating = ref(false)
  const bonusPollingInterval = ref(POLLING_PERIOD)
  // Set by the setter below as well as by answers, and the next answer overwrites what the setter
  // put here.
  const hideZeraDuroOnboardingPage = ref(false)
  const showExchangeTitle = ref(false)
  const amountNumber = computed(() => points.value.amountNumber ?? 0)
  // Kept apart from `bonusLoaded`, which also turns true when a call asked nothing. Only a real
  // answer may stop the unforced calls from asking.
  let hasBeenAnswered = false

  /** Tells whether there was an answer, and it was still wanted. */
  async function loadPoints(silent: boolean): Promise<boolean> {
    // An answer is dropped when the customer has logged out meanwhile or another request has
    // overtaken this one. Nothing is written then, so the state stays with whoever owns it now.
    const answer = await unlessLoggedOut(unlessOvertaken(requestPoints(silent)))
    if (!answer) return false
    hasBeenAnswered = true
    // Replaces the whole object, so a field that this answer lacks falls back to its default and
    // does not keep an older value.
    points.value = answer.loyalty ?? {}
    hideZeraDuroOnboardingPage.value = answer.hideOnBoardingOnZeraDuroPage ?? false
    showExchangeTitle.value = answer.showExchangeTitle ?? false
    return true
  }

  /** Without `force` it asks only until it has had an answer; with `false` it never asks. */
  async function fetchBonusLoyalty(force?: boolean, silent = false) {
    // `??` steps in only when `force` is left out, so an explicit `false` stays false. After a
    // first answer, undefined gives no request and true gives one; a guest causes none in either
    // case.
    const isDue = isLoggedIn.value && (force ?? !hasBeenAnswered)
    // A dropped answer leaves both flags as they are. A call that was not due skips the load and
    // goes on to set them.
    if (isDue && !(await changes.keepThrough(loadPoints(silent)))) return
    bonusLoaded.value = isParticipating.value = true
  }

  async function confirmBonus() {
    const answer = await unlessLoggedOut(doConfirmBonus(useGraphqlClient(), {}))
    // With `false` this sends no request and only marks the points as loaded. The numbers
    // themselves have to come from an event or another load.
    if (answer?.confirmed) await fetchBonusLoyalty(false)
  }

  /** The event has no formatted texts, so those stay as they were. */
  function applyChange(change: SubscriptionPayloads['onBonusBalanceChange']) {
    const { availableBalance, remainingAmountNumber, progress, progressPercentString } = change
    // `points` is a shallow ref, so a new object has to be assigned. Changing a field in place
    // would not update the computed values.
    points.value = {
      ...points.value,
      amountNumber: availableBalance,
      remainingAmountNumber,
      progress,
      progressPercentString,
    }
  }

  function sendMetricsBonusCashClick(label: string) {
    useAnalyticsService().pushDL(MarketingEvent.LOYALTY_POINTS_BONUS_CASH_CLICK, {
      ...describeExchange(amountNumber.value, label),
      event_action: EventActionGoogleAnalytics.LOYALTY_BONUS_CASH_CLICK,
    })
  }

  const { subscribeAuthorized } = useWebSockets()
  // Both subscriptions share this switch and this poll, and the interval goes in as a ref.
  const source = {
    isEnabled: useWebSocketsConfig().isLoyaltyUpdateEnabled,
    polling: {
      timeout: bonusPollingInterval,
      callOnLogin: true,
      callOnConnect: true,
      // The poll has to force, because an unforced call asks nothing once there has been an
      // answer.
      callback: (silent: boolean) => fetchBonusLoyalty(true, silent),
    },
  }
  subscribeAuthorized({
    ...source,
    method: 'onBonusBalanceChange',
    // Going through the change log lets a load under way keep this event. If 700 is pushed while
    // an answer with 12500 is on its way, the number stays 700.
    onMessage: ({ onBonusBalanceChange }) =>
      onBonusBalanceChange && changes.change(() => applyChange(onBonusBalanceChange)),
  })
  subscribeAuthorized({
    ...source,
    method: 'onLoyaltyCustomerLevelRu',
    // Nothing is read from the event itself, so a change of level leads to a fresh load.
    onMessage: ({ onLoyaltyCustomerLevelRu }) => onLoyaltyCustomerLevelRu && fetchBonusLoyalty(true),
  })

  onLogin(() => {
    // Changes noted for the previous customer must not be applied to the answer that the next one
    // gets.
    changes.forget()
    // Without this, the next customer's unforced calls would ask nothing and leave the points at
    // 0.
    hasBeenAnswered = false
    points.value = {}
    for (const flag of [bonusLoaded, isParticipating, hideZeraDuroOnboardingPage, showExchangeTitle]) flag.value = false
  })

  return {
    amountNumber,
    amount: computed(() => points.value.amount ?? ''),
    progress: computed(() => points.value.progress ?? 0),
    progressPercentString: computed(() => points.value.progressPercentString ?? ''),
    remainingAmount: computed(() => points.value.remainingAmount ?? ''),
    remainingAmountNumber: computed(() => points.value.remainingAmountNumber ?? 0),
    bonusLoaded,
    isParticipating,
    bonusPollingInterval,
    hideZeraDuroOnboardingPage,
    showExchangeTitle,
    fetchBonusLoyalty,
    confirmBonus,
    sendMetricsBonusCashClick,
    sendMetricsBonusCardClick,
    setIsParticipating: (value: boolean) => void (isParticipating.value = value),
    setHideZeraDuroOnBoardingPageState: (value: boolean) => void (hideZeraDuroOnboardingPage.value = value),
  }
})
