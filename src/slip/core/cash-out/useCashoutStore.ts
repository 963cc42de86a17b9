/*
 * Carries one bet's cash-out from its first offer to its outcome. Starting puts a fresh record in
 * the bet ref, loads an offer and then refreshes it on a timer. Confirming stops that timer and
 * sends the amount on show. The answer goes to the panel while the same record is current, and
 * otherwise to the bet list or a dialog. Code that resumes after an await first compares the
 * record it began with to the current one, so state must be replaced through a new start or a
 * reset. A confirmation that fails on its way restarts the refresh, which then finds out whether
 * the bet was sold.
 */
import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CashOutReason, CashOutStatus } from '@/api/enums/bets'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { getCashoutOffer } from '@/api/operations/bets/bet'
import type { CashoutOffer, CashOutResult } from '@/api/types/bets/pendingBets'
import { sleep } from '@/kernel/async/sleep'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { SECOND_MS } from '@/kernel/time/durations'
import { hasSleptSince } from '@/kernel/time/hasSleptSince'
import { Timer } from '@/kernel/time/Timer'
import { reportSafely } from '@/slip/core/analytics/reportSafely'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { hideOutcomeUnknown, showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { findSale, isCashedOut, requestSale } from './cashoutRequests'
import { BetCashoutMode, type CashoutCoreProps, type CashoutInit } from './cashoutTypes'
import { useCashoutReports } from './useCashoutReports'

export const CASHOUT_REFRESH_MS = 5 * SECOND_MS

/** Sells one bet back: keeps its offer fresh, and carries out the customer's confirmation. */
export const useCashoutStore = defineStore('cashout', () => {
  const { $t } = useI18n()
  const pendingBets = usePendingBetsStore()
  const view = useSlipViewSettingsStore()
  const { currency } = useCurrency()
  const { showDialog } = useDialogs()
  const unlessLoggedOut = useUnlessLoggedOut()

  /** A new record for each start, so that a late answer can tell whether its cash-out is still the current one. */
  const bet = shallowRef<CashoutInit | null>(null)
  // Zero stands for no amount: doCashout refuses to confirm it, and loadOffer leaves it out of the
  // request.
  const price = ref(0)
  const isLoaded = ref(false)
  const isPriceChanged = ref(false)
  const isPending = ref(false)
  const isDone = ref(false)
  const failure = shallowRef<{ message: string } | null>(null)
  const slipCashoutInProgress = ref(false)
  const reports = useCashoutReports(bet, price)

  let refreshTimer: number | undefined
  let hasRefreshFailed = false
  const unlessOvertaken = createOvertakingGuard()
  /** A confirmation has failed on its way, and may have sold the bet all the same. */
  let isOutcomeUnknown = false

  const errorMessage = computed(() => failure.value?.message ?? '')
  // Done is tested before pending because showSale sets isDone while doCashout still has isPending
  // set; the finally block clears that only afterwards.
  const mode = computed(() => {
    if (isDone.value) return BetCashoutMode.SUCCESS
    if (isPending.value) return BetCashoutMode.PENDING
    return failure.value ? BetCashoutMode.ERROR : BetCashoutMode.DEFAULT
  })
  const coreComponentProps = computed((): CashoutCoreProps => ({
    currency: currency.value,
    errorMessage: errorMessage.value,
    isLoaded: isLoaded.value,
    mode: mode.value,
    isPriceChanged: isPriceChanged.value,
    price: price.value,
    stakeAmount: bet.value?.stakeAmount ?? 0,
    eventName: bet.value?.eventName ?? '',
    details: [bet.value?.outcome, bet.value?.odds && `${$t('TOVU_SLIP_ODDS')} ${bet.value.odds}`]
      .filter(Boolean)
      .join(' · '),
  }))

  // The amount clears an earlier failure before the status is looked at, so an offer with both an
  // amount and an ERROR status updates the price and still ends as a failure. An offer with
  // neither changes nothing.
  function applyUpdate({ amount, status, msg }: CashoutOffer) {
    if (amount) {
      failure.value = null
      price.value = amount
    }
    if (status === CashOutStatus.ERROR) failure.value = { message: msg ?? '' }
  }

  function showSale({ amount }: CashOutResult) {
    stopRefresh()
    isOutcomeUnknown = false
    isDone.value = true
    // The bet may have been sold elsewhere, and for another amount than the one on show.
    if (amount) price.value = amount
  }

  // Runs when the outcome is unknown and no amount is offered. If no sale is found, or the lookup
  // fails, isOutcomeUnknown stays set and the next refresh tick leads here again.
  async function settleUnknownOutcome(confirmed: CashoutInit) {
    const sale = await findSale(confirmed).catch(reportQuietly)
    if (!sale || bet.value !== confirmed || isPending.value) return
    hideOutcomeUnknown()
    showSale(sale)
  }

  async function loadOffer(asked: CashoutInit): Promise<void> {
    const options = { betId: asked.betId, cashoutAmount: price.value || undefined }
    // Ticks do not wait for the answer before them, so requests can overlap.
    const offer = await unlessOvertaken(getCashoutOffer(useGraphqlClient(), { options }))
    // Undefined ends here, while a null offer goes on and becomes an ERROR status below. The
    // pending check matters because stopRefresh cannot recall a request already under way, and its
    // answer must not change the price during a confirmation.
    if (offer === undefined || bet.value !== asked || isPending.value || isDone.value) return
    // A sold bet has no offer either.
    if (isOutcomeUnknown && !offer?.amount) return settleUnknownOutcome(asked)
    // An amount on offer means the bet is still unsold, which settles the doubt left by a failed
    // confirmation.
    isOutcomeUnknown = false
    applyUpdate(offer ?? { status: CashOutStatus.ERROR })
    isLoaded.value = true
  }

  async function refreshOffer(asked: CashoutInit) {
    try {
      await loadOffer(asked)
      hasRefreshFailed = false
    } catch (error) {
      // Leaving clears the timer as well, so an expired session is not asked about again every
      // five seconds.
      if (error instanceof GqlApiSessionExpiredError) leave()
      // Told once. A dialog at every tick would keep the customer from the button.
      if (hasRefreshFailed) return reportQuietly(error)
      hasRefreshFailed = true
      throw error
    }
  }

  const stopRefresh = () => Timer.clearInterval(refreshTimer)

  function startRefresh(asked: CashoutInit) {
    // Clearing first keeps a single interval alive, since a changed amount or a failed
    // confirmation can call this again for the same bet.
    stopRefresh()
    hasRefreshFailed = false
    refreshTimer = Timer.setInterval(() => void refreshOffer(asked), CASHOUT_REFRESH_MS)
  }

  // Setting the bet to null also disowns the requests under way, as their record no longer
  // matches. slipCashoutInProgress is left alone here; leave and closeSlipOnCashout lower it.
  function resetState() {
    stopRefresh()
    bet.value = null
    price.value = 0
    failure.value = null
    isOutcomeUnknown = false
    for (const flag of [isLoaded, isPriceChanged, isPending, isDone]) flag.value = false
  }

  function leave() {
    slipCashoutInProgress.value = false
    resetState()
  }

  async function initCashout(init: CashoutInit): Promise<void> {
    resetState()
    // The copy gives a new identity even when the same init is passed twice. The comparison with
    // started works because a shallowRef hands back the very object it was given, where a deep ref
    // would return a reactive proxy.
    const started = (bet.value = { ...init })
    // With an offer supplied, no refresh starts. Later offers have to come in through applyUpdate,
    // until a confirmation starts the timer.
    if (init.data) {
      isLoaded.value = true
      applyUpdate(init.data)
      return
    }
    await loadOffer(started)
    // Without this check a slow first load could replace the timer of a cash-out started in the
    // meantime. If loading throws, the error reaches the caller and no timer starts.
    if (bet.value === started) startRefresh(started)
  }

  /** Asks again, always for the confirmed amount, for as long as the server says to wait and the customer stays. */
  async function requestCashout(confirmed: CashoutInit, cashoutAmount: number): Promise<CashOutResult | null> {
    const answer = await requestSale(confirmed, cashoutAmount)
    if (answer.reason !== CashOutReason.WAITING || !answer.remainingDelay) return answer
    // Taken before the sleep, so it marks when the next request is due and not when the timer
    // happened to fire.
    const resendAt = Date.now() + answer.remainingDelay
    await sleep(answer.remainingDelay)
    // Null says that the customer left during the wait; doCashout passes it to applyLateResult,
    // which shows the dialog.
    if (bet.value !== confirmed) return null
    if (hasSleptSince(resendAt)) throw new OutcomeUnknownError({ message: $t('TOVU_OUTCOME_UNKNOWN') })
    return requestCashout(confirmed, cashoutAmount)
  }

  function applyResult(confirmed: CashoutInit, result: CashOutResult) {
    const { status, reason, newAmount, msg } = result
    isOutcomeUnknown = false
    if (isCashedOut(result)) {
      showSale(result)
      reportSafely('a cash-out', () => reports.reportSuccess(confirmed))
    } else if (reason === CashOutReason.AMOUNT_CHANGED && newAmount) {
      // Nothing is sold yet. If 10 was confirmed and the server answers with 9, the price becomes
      // 9, refreshing resumes, and the customer has to confirm again.
      isPriceChanged.value = true
      price.value = newAmount
      startRefresh(confirmed)
      reports.reportError('Cashout bet amount has been changed', reason)
    } else if (status === CashOutStatus.ERROR) {
      failure.value = { message: msg ?? '' }
      reports.reportError(msg ?? '', reason ?? '')
      if (newAmount) price.value = newAmount
    }
  }

  /** The customer has left the panel in the belief that the bet is sold, and nobody else will take it off the list. */
  function applyLateResult(result: CashOutResult | null) {
    if (result && isCashedOut(result)) void pendingBets.loadPendingBets()
    else
      showDialog({
        id: 'cashout-not-done',
        presetName: PresetName.ALERT_ERROR,
        options: { confirmMessage: $t('TOVU_CASHOUT_NOT_DONE') },
      })
  }

  /** Confirms the amount on show. Without one there is nothing that the customer could have agreed to. */
  async function doCashout(): Promise<void> {
    const confirmed = bet.value
    if (!confirmed || !price.value || isPending.value || isDone.value) return
    stopRefresh()
    isPriceChanged.value = false
    failure.value = null
    // Set before the first await, so a second press finds it raised and returns at the guard
    // above.
    isPending.value = true
    try {
      // An undefined result is passed over by both branches below, whereas null counts as a late
      // result.
      const result = await unlessLoggedOut(requestCashout(confirmed, price.value))
      if (result && bet.value === confirmed) applyResult(confirmed, result)
      else if (result !== undefined) applyLateResult(result)
    } catch (error) {
      if (bet.value === confirmed) {
        // The sale may have gone through, so the offer counts as not loaded until a refresh brings
        // an amount or finds the sale.
        isOutcomeUnknown = true
        isLoaded.value = false
        startRefresh(confirmed)
      }
      if (!isAnswerLost(error)) throw error
      reportQuietly(error)
      showOutcomeUnknown($t('TOVU_CASHOUT_UNKNOWN'))
    } finally {
      // The comparison keeps an old confirmation from lifting the pending state of a newer
      // cash-out.
      if (bet.value === confirmed) isPending.value = false
    }
  }

  function closeSlipOnCashout() {
    pendingBets.setIsLoaded(false)
    slipCashoutInProgress.value = false
    if (view.activeTopTabId === TopLevelTabs.MY_BETS) void pendingBets.loadPendingBets()
  }

  onLogout(leave)
  onScopeDispose(stopRefresh)

  return {
    currentBetId: computed(() => bet.value?.betId ?? null),
    mode,
    errorMessage,
    cashoutAvailable: computed(() => !failure.value),
    coreComponentProps,
    slipCashoutInProgress,
    initCashout,
    doCashout,
    applyUpdate,
    resetState,
    setSlipCashoutState: (isInProgress: boolean) => void (slipCashoutInProgress.value = isInProgress),
    closeSlipOnCashout,
    logCashoutButtonClicked: reports.logCashoutButtonClicked,
  }
})
