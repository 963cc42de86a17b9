import { SlipStatus } from '@/api/enums/bets'
import type { BatchMakeBetRequest, BetResult } from '@/api/types/bets/placeBet'
import type { SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { useAccumulatorBoostStore } from '@/slip/core/boost/useAccumulatorBoostStore'
import { SlipDepositReturnErrorKind } from '@/slip/core/deposit/SlipDepositReturnErrorKind'
import type { DepositReturnOptions } from '@/slip/core/deposit/useDepositReturn'
import { getSlipEntriesWithChangedStatus } from '@/slip/core/entries/entryLists'
import { isEntryWithPausedMarket, isUnavailableEntryStatus } from '@/slip/core/entries/entryRules'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import type { CombinedSlipEntry } from '@/slip/core/list/combinedSlipEntry'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import {
  detectFreebetError,
  getAcceptedSentIds,
  getSentEntryIdsFromRequest,
  hasSlipRecord,
  isCustomerRestricted,
  isTotalHandicapReplacedInBetResult,
  parseBetResults,
  syncPartialPlaceTotalSnapshot,
} from '@/slip/core/results/betResults'
import { logPlaceBetResultError } from '@/slip/core/results/logPlaceBetResultError'
import { getPlacedTerms } from '@/slip/core/results/placedTerms'
import { useBetResultReports } from '@/slip/core/results/useBetResultReports'
import { getSingleId } from '@/slip/core/slip-info/slipRecords'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'
import { useI18n } from '@/stores/i18n/useI18n'
import type { BetResultState } from './betResultState'
import { BetSlipResultState } from './resultEnums'
import type { ResultLeaving } from './useResultLeaving'

export type BetResults = ReturnType<typeof useBetResults>

export interface PlacementResults {
  results: readonly BetResult[]
  requestPayload: BatchMakeBetRequest
  depositReturn?: DepositReturnOptions
  /** Several singles as they were when they were sent. */
  prePlaceSlipEntries?: readonly SlipEntry[] | null
}

/** One that was left at 0 was not, nor one whose market has closed. A paused one opens again. */
const isMeantAsBet = (single: CombinedSlipEntry) =>
  (isEntryWithPausedMarket(single) || !isUnavailableEntryStatus(single.marketStatus)) &&
  getSafeStakeValue(single.metaInfo?.stakeValue) > 0

/** Turns the server's verdict on a placement into the result that is shown. */
export function useBetResults(state: BetResultState, leaving: ResultLeaving) {
  const slip = useSlipInfoStore()
  const selection = useSlipSelectedEntriesStore()
  const pendingBets = usePendingBetsStore()
  const freebets = useFreebetStore()
  const boost = useAccumulatorBoostStore()
  const reports = useBetResultReports()
  const bus = useEventsBus()
  const { $t } = useI18n()

  /** The verdict stands even when the slip cannot take what came with it. */
  function updateSlip(update: () => void) {
    try {
      update()
    } catch (error) {
      logger.error('Unable to update the slip after a bet', error)
    }
  }

  /** The server tells only of the singles that were sent. The others stay as they are. */
  function addUnsent(answered: readonly SlipInfo[], request: BatchMakeBetRequest): readonly SlipInfo[] {
    if (!slip.isMultiSinglesMode) return answered
    const sentIds = getSentEntryIdsFromRequest(request)
    const held = slip.batchedSlipInfo?.slipEntries ?? []
    return held.map((record) => answered[sentIds.indexOf(getSingleId(record))] ?? record)
  }

  function applyRecords(answered: readonly SlipInfo[], request: BatchMakeBetRequest, isBackgroundUpdate: boolean) {
    updateSlip(() => {
      const slipEntries = addUnsent(answered, request)
      const updatedSlipInfo = { combiAvailable: true, ...slip.batchedSlipInfo, slipEntries }
      slip.applyBatchedSlipInfoUpdate({ updatedSlipInfo, isBackgroundUpdate })
    })
  }

  /** Why singles are no bets that the customer may take for some. One whose odds have changed was never sent. */
  function explainMissing({ results, requestPayload }: PlacementResults, unsettledIds: readonly string[]) {
    const sentIds = getSentEntryIdsFromRequest(requestPayload)
    const singles = slip.isMultiSinglesMode ? slip.combinedEntriesInfo.filter(isMeantAsBet) : []
    const missing = singles.filter(({ id }) => unsettledIds.includes(id))
    return missing.map((single) => {
      const { id, runnerName, metaInfo } = single
      const index = sentIds.indexOf(id)
      const refusal = results[index]?.errorMessage || results[index]?.slipInfo?.message
      const paused = isEntryWithPausedMarket(single) && $t('TOVU_SLIP_ENTRY_PAUSED')
      const range = metaInfo?.error && $t('TOVU_SLIP_STAKE_RANGE', { range: metaInfo.error })
      const whyUnsent = paused || range || $t('TOVU_SLIP_WARNING_PRICES_CHANGED')
      return { label: runnerName ?? '', value: index < 0 ? whyUnsent : refusal || $t('TOVU_SLIP_RESULT_REFUSED') }
    })
  }

  function takeResults(placement: PlacementResults) {
    const { results, requestPayload } = placement
    // A single without a stake is not sent, but it is unsettled too: else keeping "the others" would keep the placed ones.
    const sentIds = slip.isMultiSinglesMode ? selection.selectedEntriesIds : getSentEntryIdsFromRequest(requestPayload)
    const acceptedIds = getAcceptedSentIds(results, requestPayload)
    const parsed = parseBetResults(
      results,
      sentIds.filter((id) => !acceptedIds.includes(id)),
    )
    // The records of an earlier attempt may be of other selections than the slip now holds.
    const mayBeOtherBet = state.mayBeEarlierAttempt.value && parsed.acceptedBets.length > 0
    if (!mayBeOtherBet) state.missingBets.value = explainMissing(placement, parsed.unsettledBetsIds)
    if (parsed.updatedSlipEntries && !mayBeOtherBet) applyRecords(parsed.updatedSlipEntries, requestPayload, true)
    state.refusals.value = results.filter(({ accepted }) => !accepted)
    state.slipUnsettledSingles.value = parsed.unsettledBetsIds.length > 0 ? parsed.unsettledBetsIds : null
    return parsed
  }

  function syncPartialPlaceTotal(prePlaceSlipEntries: readonly SlipEntry[] | null) {
    const { batchedSlipInfo, betsInfo, autoAcceptTotalHandicapChanges, totalHandicapReplaceEnabled } = slip
    const replacement = syncPartialPlaceTotalSnapshot({
      prePlaceSlipEntries,
      batchedSlipInfo,
      betsInfo,
      autoAcceptTotalHandicapChanges,
      totalHandicapReplaceEnabled,
      selectedEntriesIds: selection.selectedEntriesIds,
    })
    if (replacement) slip.applyTotalHandicapReplace(replacement)
  }

  /** A boost may have ended unseen, a tax risen, or an earlier attempt stands at the odds of its time. */
  function noteOtherTerms([placed]: readonly BetResult[]) {
    const record = placed && hasSlipRecord(placed) && !state.mayBeEarlierAttempt.value ? placed.slipInfo : undefined
    const change = { agreed: slip.formattedTotalOdds, odds: record?.totalOddsStr ?? '' }
    const other = record && slip.findOtherTerms(record)
    state.otherOdds.value = other?.areOddsOther && change.odds !== change.agreed ? change : null
    state.isTaxOther.value = !!other?.isTaxOther
  }

  function announceNewBets() {
    // Until the new list has come, the old one would say that the bet was not made.
    pendingBets.setIsLoaded(false)
    // Silent: nobody has asked for the list, and a connection notice would cast doubt on the accepted bet.
    pendingBets.loadPendingBets(true).catch((error: unknown) => {
      pendingBets.setIsLoaded(false)
      logger.warn('Unable to reload the pending bets', error)
    })
    updateSlip(() => bus.emit(BusEvent.NEW_BET_HAS_BEEN_PLACED, {}))
  }

  function markPlaceBetSuccess() {
    state.resultState.value = BetSlipResultState.SUCCESS
    slip.setLastBetTimeStamp(null)
    // Wherever the slip is kept: should the app be closed now, the next start would offer it for a second bet.
    if (!slip.isStreamMode) slip.deleteSavedSlip()
  }

  /** For an answer in which at least one bet was accepted. */
  function handlePlaceBetResults(placement: PlacementResults) {
    const waitingSingles = state.countSinglesAfterDeposit(placement.requestPayload, placement.depositReturn)
    const accepted = placement.results.filter((result) => result.accepted)
    noteOtherTerms(accepted)
    state.placedTerms.value = getPlacedTerms(placement.results, placement.requestPayload, {
      currentFreeBet: freebets.currentFreeBet,
      boostPercent: boost.winBoostPercent,
    })
    const { acceptedBets, acceptedSingleEntries } = takeResults(placement)
    state.totalEntriesInSlip.value = waitingSingles ?? accepted.length + state.missingBets.value.length
    state.totalBetsAccepted.value = accepted.length
    if (accepted.length === 1) state.lastBetId.value = accepted[0]?.betId ?? null
    else state.lastPlacedSingleEntries.value = acceptedSingleEntries
    if (slip.isMultiSinglesMode) updateSlip(() => syncPartialPlaceTotal(placement.prePlaceSlipEntries ?? null))

    reports.logAcceptedBets(acceptedBets, placement.requestPayload)
    announceNewBets()
    if (!state.failSinglesAfterDeposit(waitingSingles, accepted.length)) markPlaceBetSuccess()
  }

  function classifyMarketChange(record: SlipInfo): SlipDepositReturnErrorKind | undefined {
    if (record.status !== SlipStatus.MARKETS_CHANGED) return undefined
    state.isTotalHandicapReplacedInResult.value =
      slip.totalHandicapReplaceEnabled && isTotalHandicapReplacedInBetResult(record, selection.selectedEntriesIds)
    if (state.isTotalHandicapReplacedInResult.value) {
      const needsAcceptance = !slip.isMultiSinglesMode && !slip.autoAcceptTotalHandicapChanges
      return needsAcceptance ? SlipDepositReturnErrorKind.TOTALS_CHANGED : undefined
    }
    const isClosed = getSlipEntriesWithChangedStatus(record.entries).length > 0
    return isClosed ? SlipDepositReturnErrorKind.CLOSED_LINE : SlipDepositReturnErrorKind.ODDS_CHANGED
  }

  /**
   * The customer sees the new odds there, and accepts them with the main button. That ends the warning, so several
   * singles get none: each has a button of its own.
   */
  function returnToCouponWithWarning(message: string) {
    slip.setLastBetTimeStamp(null)
    slip.setCustomWarningMessage(slip.isMultiSinglesMode ? '' : message)
    state.placeBetErrorText.value = ''
    state.returnToCoupon()
  }

  function handleSingleBetError(result: BetResult, { requestPayload, depositReturn }: PlacementResults) {
    const record = hasSlipRecord(result) ? result.slipInfo : undefined
    const rejection = {
      errorMessage: result.errorMessage ?? null,
      errorCode: result.errorCode ?? null,
      slipStatus: record?.status ?? null,
      slipMessage: record?.message ?? null,
    }
    logPlaceBetResultError(rejection)
    state.refusals.value = [result]

    const freebetWarning = detectFreebetError(result)
    if (freebetWarning) {
      bus.emit(BusEvent.SHOW_SLIP_MODAL_WARNING, freebetWarning)
      slip.setLastBetTimeStamp(null)
      return leaving.resetSlipResultState(false)
    }

    const message = rejection.errorMessage || rejection.slipMessage || ''
    if (message) state.placeBetErrorText.value = message
    let change: SlipDepositReturnErrorKind | undefined
    if (record && slip.batchedSlipInfo) {
      change = classifyMarketChange(record)
      applyRecords([{ ...record, trace: slip.combiOrFirstSlip?.trace ?? null }], requestPayload, false)
    }

    const haveOddsChanged = change === SlipDepositReturnErrorKind.ODDS_CHANGED
    if (haveOddsChanged) reports.betPlaceErrorYMTrigger(rejection)
    if (state.failBetAfterDeposit(depositReturn, change)) return
    if (haveOddsChanged) returnToCouponWithWarning(message)
    else state.markPlaceBetError()
  }

  /** For an answer in which no bet was accepted. */
  function handleBetPlaceError(placement: PlacementResults) {
    const [first, ...others] = placement.results
    if (first && others.length === 0) return handleSingleBetError(first, placement)

    state.placeBetErrorText.value = placement.results.find(isCustomerRestricted)?.errorMessage ?? ''
    const waitingSingles = state.countSinglesAfterDeposit(placement.requestPayload, placement.depositReturn)
    takeResults(placement)
    if (!state.failSinglesAfterDeposit(waitingSingles, 0)) state.markPlaceBetError()
  }

  return { handlePlaceBetResults, handleBetPlaceError, handleSingleBetError }
}
