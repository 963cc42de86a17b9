/*
 * Turns the answers to a batch of bets into analytics records. Each result is paired with the
 * request item at its index and goes out as a submit or as a submit error, both built on one
 * common payload. Accepted bets can also be logged together in a single call, and a rejection is
 * pushed as an event of its own. Slip, stake and customer details come from the stores at the time
 * of the report, so reports belong before the slip is emptied or changed.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { BatchMakeBetRequest, BetResult, MakeBetItem } from '@/api/types/bets/placeBet'
import { logger } from '@/kernel/logging/logger'
import { BetAddLabel, type SlipAddGtmData, type StoredSlipAddGtmData } from '@/slip/core/analytics/addSource'
import { getLogBetSubmitItems } from '@/slip/core/analytics/logItems'
import { joinForLog } from '@/slip/core/analytics/logTexts'
import { reportSafely } from '@/slip/core/analytics/reportSafely'
import { getCommonBetSubmitPayload, getRequestPayloadRelatedLogData } from '@/slip/core/analytics/submitPayloads'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { isLiveEventSlipEntry } from '@/slip/core/entries/entryLists'
import { isBetBuilderEntry } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useTheme } from '@/stores/theme/useTheme'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { type DescribedBetResult, hasSlipRecord } from './betResults'
import type { BetRejection } from './logPlaceBetResultError'
import { makeBetResultLog } from './successReports'

/**
 * The three lists go by position: `results[1]`, `requestPayload.entries[1]` and
 * `maxAvailableStakes[1]` speak of the same bet. Sorting or filtering one of them alone would
 * attach a result to the wrong item and stake.
 */
export interface AnsweredPlacement {
  results: readonly BetResult[]
  requestPayload: BatchMakeBetRequest
  /** The maximum stake of each record of the slip when it was sent. */
  maxAvailableStakes: readonly number[]
}

const MATCH_OF_THE_DAY_ACTION = 'Bet submit completion | MOTD'

/** The distinct values of one field over the entries of a bet. */
function combineAddData({ slipInfo }: DescribedBetResult, stored: StoredSlipAddGtmData, field: keyof SlipAddGtmData) {
  // An entry without stored data, or without this field, gives an empty array, which `flatMap`
  // drops, so it leaves no gap in the text.
  const values = slipInfo.entries.flatMap((entry) => stored[getSlipEntryId(entry)]?.[field] ?? [])
  // The set keeps the order of first appearance: A, B, A is joined from A and B.
  return joinForLog([...new Set(values)])
}

function getCombinedEventsLabelForBetResult(result: DescribedBetResult, stored: StoredSlipAddGtmData) {
  return combineAddData(result, stored, 'gtmAddSourceLabel')
}

function getCombinedRunnerOriginForBetResult(result: DescribedBetResult, stored: StoredSlipAddGtmData) {
  return combineAddData(result, stored, 'runnerOrigin')
}

/** What analytics hears of a placement. None of these throws, for a bet stands whether it is reported or not. */
export function useBetResultReports() {
  // The stores are kept whole and their properties are read inside each report. Destructured here,
  // they would stay at the values they had during set-up.
  const slip = useSlipInfoStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const customer = useCustomerDataStore()
  const currencyStore = useCurrencyStore()
  const { logBetSubmit, logBetSubmitError } = useSlipEventLogging()

  // Builds what a submit and a submit error have in common. The odds come from the result, the
  // rest from the request item and the stores.
  function describeBet(
    { slipInfo }: DescribedBetResult,
    requestEntry: MakeBetItem,
    request: BatchMakeBetRequest,
    maxStake?: number,
  ) {
    const { useStandardBet, standardBetAmount, priceChangePolicy, totalHandicapPriceChangePolicy } = customer
    const { selectedFastMoneyValue } = stakeInput
    // The odds text falls back to the number and then to an empty string: without `totalOddsStr`,
    // odds of 2.5 give '2.5', and with neither the text is ''. A bet builder is reported only for
    // a request of one item, so two items give false even if one of them holds such an entry.
    return getCommonBetSubmitPayload({
      ...getRequestPayloadRelatedLogData({
        requestEntry,
        useStandardBet,
        standardBetAmount,
        selectedFastMoneyValue,
        maxStake,
      }),
      totalOddsStr: slipInfo.totalOddsStr ?? String(slipInfo.totalOdds ?? ''),
      slipType: request.slipType,
      useStandardBet,
      priceChangePolicy,
      totalHandicapPriceChangePolicy,
      comboDayIds: Object.keys(slip.allSelectedComboDays),
      isLiveStreamBet: request.liveStreamBet,
      isBetBuilder: request.entries.length === 1 && requestEntry.slipEntries.some(isBetBuilderEntry),
    })
  }

  function logResult(result: BetResult, index: number, { requestPayload, maxAvailableStakes }: AnsweredPlacement) {
    // The check also narrows the type, as everything below reads `slipInfo`. A result without it
    // is logged as an error and gets no analytics record.
    if (!hasSlipRecord(result)) return logger.error('makeBatchSlip provided result with empty slipInfo', result)
    const item = requestPayload.entries[index]
    // Reached when there are more results than items: for two items a third result has index 2 and
    // finds nothing. Only the report of this result ends here, since each has a `reportSafely`
    // call of its own.
    if (!item) throw new Error('The result belongs to no item of the request')
    const common = describeBet(result, item, requestPayload, maxAvailableStakes[index])
    const { entries, status, message } = result.slipInfo

    // For a refusal the result's own code and message come first, then the status and message of
    // its slip record. `??` passes over null and undefined only, so an empty `errorMessage` is
    // kept and does not fall back.
    if (!result.accepted) {
      return logBetSubmitError({
        ...common,
        event_id: joinForLog(entries.map(({ event }) => event)),
        bet_count: entries.length,
        error_code: result.errorCode ?? status,
        message: result.errorMessage ?? message ?? '',
      })
    }
    // Looks at the entries as they were sent, not at those of the result. One such entry is enough
    // to mark the whole bet.
    const hasMatchOfTheDay = item.slipEntries.some(({ addedFrom }) => addedFrom === BetAddLabel.MATCH_OF_THE_DAY)
    // The order of the keys matters: a field of the same name in `common` would replace
    // `event_action` and `bet_id`, but would itself give way to the label, the origin and the
    // items. A missing bet id becomes '' instead of the text 'undefined'.
    logBetSubmit({
      event_action: hasMatchOfTheDay ? MATCH_OF_THE_DAY_ACTION : undefined,
      bet_id: String(result.betId ?? ''),
      ...common,
      event_label: getCombinedEventsLabelForBetResult(result, slip.storedSlipAddGtmData),
      runner_origin: getCombinedRunnerOriginForBetResult(result, slip.storedSlipAddGtmData),
      items: getLogBetSubmitItems(result),
    })
  }

  function logBetResultsToGTM(placement: AnsweredPlacement) {
    for (const [index, result] of placement.results.entries()) {
      // Wrapped one by one, so that a result which can't be reported doesn't keep the following
      // ones from being reported.
      reportSafely('the result of a bet', () => logResult(result, index, placement))
    }
  }

  // `entriesCount` counts the items sent, not the bets accepted: three sent and two accepted give
  // 3. The live events are taken from the slip's present entries, so these must still be there
  // when this is called.
  function logAcceptedBets(acceptedBets: readonly DescribedBetResult[], request: BatchMakeBetRequest) {
    const { isMultiSinglesMode, selectedStakeValue, maxAvailableFastBetValue } = slip
    const { multiSinglesMetaInfo, sameStakeForSingles } = multiSingles
    // The arguments are put together inside the callback, so an error while reading the theme or
    // the entries is covered as well, not only one in `makeBetResultLog`.
    reportSafely('accepted bets', () =>
      makeBetResultLog(
        {
          acceptedBets,
          multiSinglesMetaInfo,
          sameStakeForSingles,
          isMultiSinglesMode,
          maxAvailableFastBetValue,
          stakeValue: selectedStakeValue,
          entriesCount: request.entries.length,
          selectedFastMoneyValue: stakeInput.selectedFastMoneyValue,
        },
        {
          liveEventsIds: slip.slipEntries.filter(isLiveEventSlipEntry).map(({ event }) => String(event)),
          slipType: request.slipType,
          priceChangePolicy: customer.priceChangePolicy,
          currency: currencyStore.currency,
          login: customer.login ?? '',
        },
        {
          theme: useTheme().theme.value,
          useDefaultBet: customer.useStandardBet,
          amountBet: customer.standardBetAmount,
          currentValue: selectedStakeValue,
        },
      ),
    )
  }

  function betPlaceErrorYMTrigger(rejection: BetRejection) {
    // The service is looked up inside the callback too, which covers a failure to get it.
    reportSafely('a rejected bet', () =>
      useAnalyticsService().push(YandexEvent.Z_SUBMIT_SLIP, { submitSlipError: rejection }),
    )
  }

  return { logBetResultsToGTM, logAcceptedBets, betPlaceErrorYMTrigger }
}
