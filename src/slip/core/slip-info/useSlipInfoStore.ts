/*
 * Assembles the slip store from smaller helpers that share one state object and reach one another
 * through the arguments they are given. Setup runs from the state, through derived values and
 * stakes, to requests and answers, and then to the helpers that combine these for sync rounds,
 * removing and restoring. That order matters, since a helper can be handed on only after it has
 * been made. Restoring starts once those are in place, and the returned object then joins their
 * fields and functions into one store.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useIsDevIP } from '@/stores/root/useIsDevIP'
import type { BetsInfo } from './betsInfo'
import { useBetQuestions } from './stakes/useBetQuestions'
import { useSlipStakes } from './stakes/useSlipStakes'
import { deriveSlipAmounts } from './store/deriveSlipAmounts'
import { deriveSlipChanges } from './store/deriveSlipChanges'
import { deriveSlipList } from './store/deriveSlipList'
import { deriveSlipModes } from './store/deriveSlipModes'
import { createSlipState } from './store/slipState'
import { useBackgroundUpdates } from './store/useBackgroundUpdates'
import { useBetModeChoice } from './store/useBetModeChoice'
import { useChangeAcceptance } from './store/useChangeAcceptance'
import { useMarketWatch } from './store/useMarketWatch'
import { usePriceAgreement } from './store/usePriceAgreement'
import { useSlipAdding } from './store/useSlipAdding'
import { useSlipAnswers } from './store/useSlipAnswers'
import { useSlipRemoving } from './store/useSlipRemoving'
import { useSlipReports } from './store/useSlipReports'
import { useSlipRequests } from './store/useSlipRequests'
import { useSlipRestoring } from './store/useSlipRestoring'
import { useSlipSaving } from './store/useSlipSaving'
import { useSlipWager } from './store/useSlipWager'
import { useSyncFailures } from './store/useSyncFailures'
import { useSyncRounds } from './store/useSyncRounds'

/**
 * The customer's selections together with the server's view of them. Every local change starts a sync round, and an
 * answer is applied only when nothing has changed since its request left. It restores the saved slip when it is made.
 */
export const useSlipInfoStore = defineStore('slip-info-store', () => {
  // The stream flag lives in its own store. It is read as `stream.isStreamMode` inside a computed
  // below, because destructuring it here would copy the value of this moment and later switches
  // would go unseen.
  const stream = useSlipStreamModeStore()
  // Gates `slipTraceLines`: null while the flag is false, otherwise one list per record. Two
  // records of which the second has no trace give the first one's lines and an empty list.
  const { isDevIP } = useIsDevIP()

  // Made first because the helpers below receive this same object. What one of them writes another
  // can read, so results need no copying between them.
  const state = createSlipState()
  const wager = useSlipWager(state)
  const prices = usePriceAgreement(state)
  const modes = deriveSlipModes(state)
  const amounts = deriveSlipAmounts(state)
  const stakes = useSlipStakes(state, amounts)
  // Takes `stakes` and `prices` as well as the amounts, so it has to stay below those three;
  // `changes` in turn needs the questions.
  const questions = useBetQuestions(state, { amounts, stakes, prices })
  const changes = deriveSlipChanges(state, { prices, questions })
  const saving = useSlipSaving(state, stakes)
  const reports = useSlipReports(state, amounts)
  // The market watch and the removing helper need each other: `removing` takes `markets`, and a
  // closed entry is removed through `removing`. The callbacks break that circle, because they look
  // up `removing` and `updates` only when they run. Passing the functions directly, or calling
  // back while setup is still above those two constants, would throw a ReferenceError.
  const markets = useMarketWatch(state, {
    onClosedTooLong: (id) => void removing.removeClosedEntry(id),
    onCombinationMoved: () => void updates.runBackgroundUpdate(),
  })
  const requests = useSlipRequests(state, { saving, wager })
  const answers = useSlipAnswers(state, { prices, stakes, markets })
  // Background updates get both halves of an exchange, the requests and the answers, which is why
  // they come after the two.
  const updates = useBackgroundUpdates(state, { requests, answers })
  const failures = useSyncFailures(state, { updates, answers, reports })
  // The meeting point of the sync helpers. Adding, removing, restoring, the choice of bet mode and
  // the acceptance of changes are all handed this same `rounds` object, so they share one set of
  // rounds.
  const rounds = useSyncRounds(state, { prices, requests, answers, questions, updates, failures, reports })
  const removing = useSlipRemoving(state, { stakes, questions, saving, markets, updates, rounds, reports })
  const restoring = useSlipRestoring(state, { requests, answers, stakes, saving, updates, rounds, reports })

  /** The slip is emptied once it has finished closing. */
  const clearBetListScheduled = ref(false)

  // Started without waiting, so the store is returned while the saved slip may still be loading;
  // `isRestoringSavedSlip` is exposed below. Its code up to the first await runs right here,
  // before the helpers created inside the returned object exist.
  void restoring.restoreSavedSlip()

  // Spread results and named fields share one namespace: when two have the same key, the later one
  // wins silently. Check a new helper's keys against the others before spreading it. `prices` is
  // not spread, so a new field there stays internal until it is listed here.
  return {
    ...wager,
    ...changes,
    brokenTotal: prices.brokenTotal,
    findOtherTerms: prices.findOtherTerms,
    unaskedMoveCount: prices.unaskedMoveCount,
    ...modes,
    ...amounts,
    ...saving,
    ...restoring,
    ...deriveSlipList(state, { changes, prices, modes, amounts, updates }),
    ...useSlipAdding(state, { modes, stakes, updates, rounds, reports }),
    ...useBetModeChoice(state, { modes, stakes, updates, rounds }),
    ...useChangeAcceptance(state, {
      changes,
      amounts,
      prices,
      answers,
      questions,
      updates,
      rounds,
      removing,
      reports,
    }),

    batchedSlipInfo: state.batchedSlipInfo,
    betsInfo: state.betsInfo,
    slipEntries: state.slipEntries,
    combiOrFirstSlip: state.combiOrFirstSlip,
    combinedEntriesInfo: state.combinedEntriesInfo,
    slipType: state.slipType,
    slipEventsCount: state.slipEventsCount,
    haveBetBuilderItems: state.haveBetBuilderItems,
    betMode: state.betMode,
    isMultiSinglesMode: state.isMultiSinglesMode,
    totalHandicapReplaceEnabled: state.totalHandicapReplaceEnabled,
    autoAcceptTotalHandicapChanges: state.autoAcceptTotalHandicapChanges,
    selectedSystemValue: state.selectedSystemValue,
    bookingCode: state.bookingCode,
    lastBetTimeStamp: state.lastBetTimeStamp,
    isRestoringSavedSlip: state.isRestoringSavedSlip,
    currentComboDaysId: state.currentComboDaysId,
    allSelectedComboDays: state.allSelectedComboDays,
    storedSlipAddGtmData: state.storedSlipAddGtmData,
    clearBetListScheduled,
    isPaused: state.isPaused,
    isSyncInProgress: state.isSyncInProgress,
    isStreamMode: computed(() => stream.isStreamMode),
    slipTraceLines: computed(() => (isDevIP.value ? state.records.value.map(({ trace }) => trace?.lines ?? []) : null)),

    syncAddedSlipItems: rounds.syncAddedSlipItems,
    repeatFailedRound: rounds.repeatFailedRound,
    applyBatchedSlipInfoUpdate: answers.applyBatchedSlipInfoUpdate,
    applyTotalHandicapReplace: answers.applyTotalHandicapReplace,
    matchSlipType: answers.matchSlipType,
    enableUpdates: updates.enableUpdates,
    disableUpdates: updates.disableUpdates,
    setUpdateLockStatus: updates.setUpdateLockStatus,
    cancelSlipAdding: failures.cancelSlipAdding,
    onAddingToSlipError: failures.onAddingToSlipError,
    removeBetClick: removing.removeBetClick,
    removeMultipleBets: removing.removeMultipleBets,
    removeBetFromList: removing.removeBetFromList,
    removeBetEvents: removing.removeBetEvents,
    autofixCurrentStakeValue: stakes.autofixCurrentStakeValue,
    capStake: stakes.capStake,
    checkMultiSinglesStakeOverBalance: stakes.checkMultiSinglesStakeOverBalance,
    addGtmDataToSlipEntries: reports.addGtmDataToSlipEntries,
    markStoredGtmDataAsForgottenSlip: reports.markStoredGtmDataAsForgottenSlip,
    gtmLogBetDeleteAll: reports.gtmLogBetDeleteAll,
    setIsStreamMode: stream.setIsStreamMode,
    // Replaces the whole map instead of merging into it, so the caller has to pass the items that
    // should stay.
    setBetsInfo: (betsInfo: BetsInfo) => void (state.betsInfo.value = betsInfo),
    setLastBetTimeStamp: (timestamp: number | null) => void (state.lastBetTimeStamp.value = timestamp),
    setUnderPlacement: (isUnder: boolean) => void (state.isUnderPlacement.value = isUnder),
    // Writes the local ref and not the shared state, so helpers that were given only `state` do
    // not see this flag.
    setClearBetListScheduled: (isScheduled: boolean) => void (clearBetListScheduled.value = isScheduled),
  }
})
