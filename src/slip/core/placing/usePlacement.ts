import { onScopeDispose, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import type { BatchMakeBetRequest, BetResult } from '@/api/types/bets/placeBet'
import type { BatchedSlipInfo } from '@/api/types/bets/slip'
import { sleep } from '@/kernel/async/sleep'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { logger } from '@/kernel/logging/logger'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { hasSleptSince } from '@/kernel/time/hasSleptSince'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
import type { DepositReturnOptions } from '@/slip/core/deposit/useDepositReturn'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { areBetsDecided, canBeResultOf, isAtLeastOneBetWasAccepted } from '@/slip/core/results/betResults'
import { useBetResultReports } from '@/slip/core/results/useBetResultReports'
import { getSafeSlipType, SINGLE_SLIP_TYPE } from '@/slip/core/slip-info/slipTypeRules'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'
import type { BetResultState } from './betResultState'
import { buildPlaceBetRequest, requestLastBetResult, requestPlaceBet } from './placeBetRequest'
import { isAnotherBetResultError, isRefusalOfRequest } from './placementErrors'
import { BetSlipResultState } from './resultEnums'
import type { BetResults, PlacementResults } from './useBetResults'
import { useOpenPlacements } from './useOpenPlacements'

/** Continues a placement that was already sent. */
export interface PlaceBetRetry {
  requestPayload: BatchMakeBetRequest
  maxAvailableStakes: readonly number[]
  /** Server time of the first attempt. */
  chainStartTime: number
}

interface Placement extends PlaceBetRetry, Omit<PlacementResults, 'results'> {
  /** An earlier request with this stamp may have been accepted. */
  mayStand: boolean
}

const LAST_RESULT_TIMEOUT_MS = 3 * SECOND_MS
const DEFAULT_MAX_AWAIT_TIMEOUT_MS = MINUTE_MS

/**
 * Sends a placement and follows it until the server has decided. One decision of the customer makes at most one bet:
 * only one placement runs at a time, and every repeat carries the stamp of the first attempt.
 */
export function usePlacement(state: BetResultState, betResults: BetResults) {
  const { resultState } = state
  const slip = useSlipInfoStore()
  const freebets = useFreebetStore()
  const multiSingles = useMultiSinglesStore()
  const customer = useCustomerDataStore()
  const reports = useBetResultReports()
  const openPlacements = useOpenPlacements()
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const { currentOddsType } = useOddsSettings()
  const { timeout: maxAwaitTimeout } = useModuleTimeout('max-place-bet-await-timeout', DEFAULT_MAX_AWAIT_TIMEOUT_MS)

  /** A placement that is no longer this one, as after a logout, sends and shows nothing more. */
  let running: Placement | undefined
  watch(state.isPlacing, (isPlacing) => isPlacing || (running = undefined), { flush: 'sync' })
  onScopeDispose(() => (running = undefined))
  watch(() => state.isPlacing.value || resultState.value === BetSlipResultState.SUCCESS, slip.setUnderPlacement, {
    flush: 'sync',
  })

  useSnackbarsStore().keepPageWhile(() => state.isPlacing.value)

  /** A changed stake or mode keeps the stamp, for a new one could bet twice. So the result must own up to the doubt. */
  function noteAttempt(request: BatchMakeBetRequest, isStampAdopted: boolean) {
    const isRepeat = isStampAdopted || slip.lastBetTimeStamp !== null
    const isSameBet = openPlacements.remember(request, isRepeat)
    state.mayBeEarlierAttempt.value = isRepeat && !isSameBet
    state.isSameBetAgain.value = isRepeat && isSameBet
  }

  function beginChain(batchedSlipInfo: BatchedSlipInfo): PlaceBetRetry {
    const chainStartTime = ServerDate.now()
    const { isMultiSinglesMode } = slip
    const requestPayload = buildPlaceBetRequest({
      batchedSlipInfo,
      isMultiSinglesMode,
      timestamp: slip.lastBetTimeStamp ?? chainStartTime,
      // The records still carry the earlier type while the round after a removal is under way.
      slipType: isMultiSinglesMode ? SINGLE_SLIP_TYPE : getSafeSlipType(slip.slipType, slip.slipEntries.length),
      singles: slip.multiSinglesAvailableForBet,
      selectedStakeValue: slip.selectedStakeValue,
      sameStakeForSingles: multiSingles.sameStakeForSingles,
      priceChangePolicy: customer.priceChangePolicy,
      totalHandicapPriceChangePolicy: customer.totalHandicapPriceChangePolicy,
      totalHandicapReplaceEnabled: slip.totalHandicapReplaceEnabled,
      freeBetId: freebets.activeFreeBetId,
      bonusId: slip.currentBonusId,
      comboDaySettingId: slip.currentComboDaysId,
      bookingCode: slip.bookingCode,
      storedSlipAddGtmData: slip.storedSlipAddGtmData,
      isStreamMode: slip.isStreamMode,
      oddsType: currentOddsType.value,
    })
    const maxAvailableStakes = batchedSlipInfo.slipEntries.map(({ maxStake }) => maxStake ?? 0)
    return { requestPayload, maxAvailableStakes, chainStartTime }
  }

  const shownBetIds = new Set<BetResult['betId']>()

  function showAccepted(placement: PlacementResults) {
    for (const { betId } of placement.results) if (betId) shownBetIds.add(betId)
    betResults.handlePlaceBetResults(placement)
  }

  /**
   * The server tells of the customer's last bet. That may be one which was shown before, or was placed elsewhere. One of
   * an earlier attempt is wanted, though it may be on other selections than the slip now holds.
   */
  async function readLastResults(request: BatchMakeBetRequest): Promise<readonly BetResult[]> {
    try {
      const results = (await requestLastBetResult(useGraphqlClient()))?.results ?? []
      const isOfAnotherPlacement = results.some(
        (result) =>
          result.accepted &&
          (shownBetIds.has(result.betId) || !(state.mayBeEarlierAttempt.value || canBeResultOf(request, result))),
      )
      return isOfAnotherPlacement ? [] : results
    } catch (error) {
      logger.error('Unable to get the last bet result', error)
      return []
    }
  }

  async function checkLastBetResult(placement: Placement, attempts: number, fallbackText: string) {
    const results = await readLastResults(placement.requestPayload)
    if (running !== placement) return
    if (isAtLeastOneBetWasAccepted(results)) {
      openPlacements.forget(placement.requestPayload)
      showAccepted({ ...placement, results, depositReturn: undefined })
      reports.logBetResultsToGTM({ ...placement, results })
    } else if (attempts > 1) {
      scheduleLastResultCheck(placement, attempts - 1, fallbackText)
    } else {
      reports.logBetResultsToGTM({ ...placement, results })
      state.markPlaceBetErrorState(fallbackText, { keepsTimeStamp: true })
      // The bet may yet turn up, so the slip must not invite a second one.
      slip.removeBetEvents()
    }
  }

  function scheduleLastResultCheck(placement: Placement, attempts: number, fallbackText: string) {
    Timer.setTimeout(() => {
      if (running === placement) void checkLastBetResult(placement, attempts, fallbackText)
    }, LAST_RESULT_TIMEOUT_MS)
  }

  /** Sends the request, and again for as long as the server says that it is still accepting the bet. */
  async function placeBetAttempt(placement: Placement): Promise<void> {
    const answer = await requestPlaceBet(useGraphqlClient(), placement.requestPayload, (failure) => {
      // The client may repeat a request whose answer was lost, and then reports only how the repeat ended.
      placement.mayStand ||= !isRefusalOfRequest(failure)
    })
    if (running !== placement) return

    const duration = answer?.duration ?? 0
    if (duration <= 0) {
      const results = answer?.results ?? []
      if (!areBetsDecided(results)) return state.markPlaceBetError({ keepsTimeStamp: true })
      const isAccepted = isAtLeastOneBetWasAccepted(results)
      openPlacements.forget(placement.requestPayload)
      const answered = { ...placement, results }
      if (isAccepted) showAccepted(answered)
      else betResults.handleBetPlaceError(answered)
      return reports.logBetResultsToGTM(answered)
    }

    placement.mayStand = true
    resultState.value = BetSlipResultState.WAIT_FOR_RETRY
    logger.info('Place bet accept-in-progress', { duration, errorCode: 'betting.accept-in-progress' })
    const isOverdue = ServerDate.now() - placement.chainStartTime >= maxAwaitTimeout.value
    const resendAt = Date.now() + duration
    if (!isOverdue) await sleep(duration)
    if (running !== placement) return
    if (isOverdue || hasSleptSince(resendAt)) {
      return scheduleLastResultCheck(placement, 1, $t('TOVU_ERROR_GENERAL_ALERT'))
    }
    await placeBetAttempt(placement)
  }

  /** A refusal of this request says nothing about an earlier one with the same stamp. */
  function forgetIfRefused(placement: Placement, failure: unknown) {
    placement.mayStand ||= !isRefusalOfRequest(failure)
    if (placement.mayStand) return
    openPlacements.forget(placement.requestPayload)
    slip.setLastBetTimeStamp(null)
  }

  function handleFailedRequest(placement: Placement, failure: unknown) {
    logger.error('Unexpected place bet error', failure)
    const { message } = toAbstractError(failure)
    if (isAnotherBetResultError(failure)) return scheduleLastResultCheck(placement, 2, message)
    state.placeBetErrorText.value = message
    state.markPlaceBetError({ keepsTimeStamp: placement.mayStand })
  }

  async function checkPrices(): Promise<boolean> {
    resultState.value = BetSlipResultState.PENDING
    const pressedAt = Date.now()
    const isAgreed = await unlessLoggedOut(slip.checkPrices())
    if (isAgreed === undefined) return false
    const isMeant = isAgreed && !hasSleptSince(pressedAt)
    if (!isMeant) state.returnToCoupon()
    return isMeant
  }

  /** Does nothing while a placement runs or a success is shown. An expired session is thrown to the caller. */
  async function placeBet(retry?: PlaceBetRetry, depositReturn?: DepositReturnOptions): Promise<void> {
    if (state.isPlacing.value || resultState.value === BetSlipResultState.SUCCESS) return
    if (!retry && slip.needsPriceCheck() && !(await checkPrices())) return
    if (!slip.batchedSlipInfo) throw new Error('placeBetError: empty batchedSlipInfo')

    const chain = retry ?? beginChain(slip.batchedSlipInfo)
    const hasStamp = !!retry || slip.lastBetTimeStamp !== null
    const adoptedStamp = hasStamp ? undefined : openPlacements.findStamp(chain.requestPayload)
    const placement: Placement = {
      ...chain,
      requestPayload: { ...chain.requestPayload, timestamp: adoptedStamp ?? chain.requestPayload.timestamp },
      depositReturn,
      prePlaceSlipEntries: slip.isMultiSinglesMode ? slip.slipEntries : null,
      mayStand: hasStamp || adoptedStamp !== undefined,
    }
    noteAttempt(placement.requestPayload, adoptedStamp !== undefined)
    slip.setLastBetTimeStamp(placement.requestPayload.timestamp)
    slip.disableUpdates()
    resultState.value = retry ? BetSlipResultState.WAIT_FOR_RETRY : BetSlipResultState.PENDING
    running = placement
    slip.saveToLocalStorage()

    try {
      await placeBetAttempt(placement)
    } catch (failure) {
      if (running !== placement) return
      forgetIfRefused(placement, failure)
      if (!(failure instanceof GqlApiSessionExpiredError)) return handleFailedRequest(placement, failure)
      // The logout that follows ends the placement. For a guest none follows.
      if (!isLoggedIn.value) state.returnToCoupon()
      throw failure
    }
  }

  return { placeBet }
}
