/*
 * Decides when the reminder opens and closes. Route changes, a login and a repeating timer lead to
 * handlePopupDisplay, which loads the figures anew and shows the dialog if a withdrawal waits, the
 * timing store finds it due and the route's balance condition holds. A falling balance takes a
 * shorter path that skips both the load and the timing. A cancellation, a logout or a load that
 * finds nothing waiting goes through stop, which ends the timer, hides the dialog and clears the
 * timing.
 */
import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref, watch } from 'vue'
import { useCustomerFinalBalance } from '@/bonuses/balance/useCustomerFinalBalance'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { setterOf } from '@/kernel/values/setterOf'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useRouterStore } from '@/routing/useRouterStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useUserStore } from '@/stores/user/useUserStore'
import { useCancellationPopup } from './useCancellationPopup'
import { useWithdrawalCancellationTimedPopupStore } from './useWithdrawalCancellationTimedPopupStore'

/** Reminds the customer, on the routes that the site names, that a withdrawal can still be taken back. */
export const useWithdrawalCancellationPopupStore = defineStore('withdrawal-cancel-popups', () => {
  const routerStore = useRouterStore()
  const user = useUserStore()
  const stats = useWithdrawalStatsStore()
  const timing = useWithdrawalCancellationTimedPopupStore()
  const config = usePaymentsConfig()
  const { isLoggedIn } = useIsLoggedIn()
  const { totalBalance } = useCustomerFinalBalance()
  // onCancelled is a function declaration and therefore hoisted, so it can be passed on before the
  // line that defines it.
  const popup = useCancellationPopup(onCancelled)

  /** The game page reacts to it, and sets it back. */
  const isPopupConfirmedClicked = ref(false)
  // Keeps further losses from opening the dialog again after a zero-balance showing, until hide
  // clears it.
  let isZeroBalanceShown = false
  // The first change only gives a balance to compare with, and is not taken for a loss whatever
  // its direction.
  let isFirstBalanceChange = true
  let isChecking = false
  let timerId: number | undefined

  const route = computed(() =>
    config.paymentsWithdrawalCancelPopupRoutes.value.find((one) => one.routeName === routerStore.currentRouteName),
  )
  /** On the others, the game's own modals remind. */
  const ownRoute = computed(() => (route.value?.bonusFlow ? undefined : route.value))
  const isRequested = computed(() => (stats.withdrawalStatsData?.requestedCount ?? 0) > 0)
  const isAnyWithdrawalExecuted = computed(() => !!user.profileData?.requestedWithdrawals?.isAnyWithdrawalExecuted)
  // The limit itself counts: with a limit of 5, a balance of 5 has run down and 6 has not.
  const isRunDown = computed(() => totalBalance.value <= config.zeroBalanceLimit.value && isAnyWithdrawalExecuted.value)
  const canShow = computed(() => isLoggedIn.value && !!ownRoute.value && !popup.isVisible.value)

  const stopTimer = () => Timer.clearInterval(timerId)

  function startTimer() {
    // timerId holds one handle, so an earlier interval that was not cleared here could no longer
    // be stopped.
    stopTimer()
    // A site that sets no interval wants the reminder back at once, but a failing server must not be asked without a pause.
    const seconds = Math.max(1, config.paymentsWithdrawalCancelPopupInterval.value)
    timerId = Timer.setInterval(() => {
      // Zero-balance routes are left to the balance watcher.
      if (isRequested.value && !route.value?.onlyZeroBalanceShow) check()
    }, seconds * SECOND_MS)
  }

  function show() {
    if (!canShow.value || !ownRoute.value) return
    // Noted before the pause and the answer, so the interval runs from the showing and not from
    // the closing.
    timing.markAsShown()
    void popup.show(ownRoute.value)
    startTimer()
    if (ownRoute.value.onlyZeroBalanceShow) isZeroBalanceShown = true
  }

  function hide() {
    isZeroBalanceShown = false
    popup.hide()
  }

  function stop() {
    stopTimer()
    hide()
    timing.reset()
  }

  function onCancelled() {
    isPopupConfirmedClicked.value = true
    stop()
  }

  async function handlePopupDisplay(): Promise<void> {
    if (!canShow.value || isChecking) return
    isChecking = true
    // Cleared after a failed load too, or one failure would block all later checks.
    await stats.loadWithdrawalStats().finally(() => (isChecking = false))
    // The customer may have moved on during the load, so these values are read after it, and show
    // tests canShow once more.
    if (!isRequested.value) stop()
    else if (timing.isTimeToShowPopup() && (!route.value?.onlyZeroBalanceShow || isRunDown.value)) show()
  }

  const check = () => void handlePopupDisplay().catch(reportQuietly)

  // Between two reminding routes an open dialog stays, because the check stops at canShow while it
  // is visible.
  watch(
    () => routerStore.currentRouteName,
    () => (ownRoute.value ? check() : hide()),
  )
  watch(totalBalance, (balance, before) => {
    const isDecrease = !isFirstBalanceChange && balance < before
    isFirstBalanceChange = false
    const isDue = route.value?.onlyZeroBalanceShow && isRequested.value && isRunDown.value
    if (isDecrease && isDue && !isZeroBalanceShown) show()
  })
  // Also fires on a logout, where canShow is false and the check ends at once.
  watch(isLoggedIn, check)
  onLogout(() => {
    stop()
    isPopupConfirmedClicked.value = false
  })
  onScopeDispose(stopTimer)

  return {
    isPopupConfirmedClicked,
    isAnyWithdrawalExecuted,
    isWithdrawalCancelEnabled: computed(() => !!config.isPaymentsWithdrawalCancelButtonInSuccessModalEnabled.value),
    zeroBalanceLimit: config.zeroBalanceLimit,
    isRouteIncludedOnGamePage: computed(() => !!route.value),
    handlePopupDisplay,
    startTimer,
    setPopupConfirmed: setterOf(isPopupConfirmedClicked),
  }
})
