/*
 * Turns a server answer about the slip into state, and decides whether an answer may be taken at
 * all. An update has its entries compared with the selected ids: a match goes on, a mismatch goes
 * on only as a recognised total or handicap replacement, and otherwise the slip is flagged as
 * awaiting a matching answer and keeps what it had. An accepted answer ends in holdAnswer, which
 * stores it and brings cache, bet builder, terms, stakes and free bets in line with it.
 */
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { SlipTypeId } from '@/api/enums/bets'
import type { BatchedSlipInfo, SlipEntry } from '@/api/types/bets/slip'
import { isSamePlainObject } from '@/kernel/values/equality'
import { mapRecord } from '@/kernel/values/reshapeRecord'
import { useSuitableBetBuilderStore } from '@/slip/core/bet-builder/useSuitableBetBuilderStore'
import { getNotSyncedEntries, isSlipEntriesMatchSelected } from '@/slip/core/entries/entryLists'
import { findSlipEntryById, getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useIsMultiSinglesEnabled } from '@/slip/core/multi-singles/useIsMultiSinglesEnabled'
import { getImpersonalSlipInfo } from '@/slip/core/saved-slip/slipSnapshot'
import { getBetBuilderInfoFromSlipEntries, getFreeBetsFromBatchedSlipInfo } from '@/slip/core/slip-info/answerReaders'
import { updateBetsInfoByCurrentEntries } from '@/slip/core/slip-info/betsInfoUpdates'
import { getAllBatchedEntries } from '@/slip/core/slip-info/slipRecords'
import { getMatchedBetMode } from '@/slip/core/slip-info/slipTypeRules'
import {
  checkTotalHandicapReplacement,
  type TotalHandicapReplacement,
} from '@/slip/core/slip-info/totalHandicapReplacement'
import { onLogout } from '@/stores/auth/logoutHooks'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/** How an answer of the server becomes the state of the slip. */
export function useSlipAnswers(
  state: SlipState,
  { prices, stakes, markets }: Pick<SlipModules, 'prices' | 'stakes' | 'markets'>,
) {
  const { batchedSlipInfo, betsInfo, slipEntryCache, awaitingMatchingAnswer } = state
  const stakeInput = useStakeInputStore()
  const freebets = useFreebetStore()
  const betBuilder = useSuitableBetBuilderStore()
  const { isMultiSinglesEnabled } = useIsMultiSinglesEnabled()

  function applyTotalHandicapReplace(replacement: TotalHandicapReplacement) {
    const records = state.records.value
    // Gathered before the records, the cache and the selection are overwritten below. Old and new
    // ids are paired by position, so this order has to agree with replacement.selectedEntriesIds.
    const replacedIds = [...state.slipEntries.value, ...slipEntryCache.value].map(getSlipEntryId)
    stakes.handOverStakes(replacedIds, replacement.selectedEntriesIds)
    prices.handOverTerms(replacedIds, replacement.selectedEntriesIds)
    // With replaced ids a, b and new ids a, c, a combo day holding a, b ends up holding a, c. An
    // id that is not among the replaced ones gets index -1, finds nothing there and stays as it
    // is.
    state.allSelectedComboDays.value = mapRecord(state.allSelectedComboDays.value, (ids) =>
      ids.map((id) => replacement.selectedEntriesIds[replacedIds.indexOf(id)] ?? id),
    )
    // Each updated entry gets a record to itself, copied from the one that held its id, or from
    // the first record when the id is new. Without any records nothing is rebuilt, and setRecords
    // is skipped.
    const rebuilt = replacement.updatedEntries.flatMap((entry) => {
      const record = records.find(({ entries }) => findSlipEntryById(getSlipEntryId(entry), entries)) ?? records[0]
      return record ? { ...record, entries: [entry] } : []
    })
    if (rebuilt.length > 0) state.setRecords(rebuilt)
    slipEntryCache.value = replacement.slipEntryCache
    betsInfo.value = replacement.betsInfo
    awaitingMatchingAnswer.value = false
    state.setSelectedIds(replacement.selectedEntriesIds)
  }

  function findReplacement(updatedEntries: readonly SlipEntry[]) {
    if (!state.totalHandicapReplaceEnabled.value) return null
    return checkTotalHandicapReplacement({
      updatedEntries,
      selectedEntriesIds: state.selectedIds.value,
      oldEntries: state.slipEntries.value,
      oldEntryCache: slipEntryCache.value,
      betsInfo: betsInfo.value,
      autoAcceptChanges: state.autoAcceptTotalHandicapChanges.value,
    })
  }

  /** Takes an answer that is about the selected entries, with all that follows from it. */
  function holdAnswer(answer: BatchedSlipInfo) {
    awaitingMatchingAnswer.value = false
    batchedSlipInfo.value = answer
    if (slipEntryCache.value.length > 0) {
      slipEntryCache.value = getNotSyncedEntries(slipEntryCache.value, state.slipEntries.value)
    }
    betBuilder.setSuitableBetBuilderInfo(getBetBuilderInfoFromSlipEntries(answer.slipEntries))
    prices.noteShownTerms()
    stakes.refreshSinglesStakes()
    freebets.updateFreeBets(getFreeBetsFromBatchedSlipInfo(answer))
    const slipType = state.slipType.value
    // Any other slip type leaves the last system choice untouched.
    if (getMatchedBetMode(slipType) === SlipTypeId.SYSTEM) state.selectedSystemValue.value = slipType
  }

  function applyBatchedSlipInfoUpdate({
    updatedSlipInfo: answer,
    isBackgroundUpdate = false,
  }: {
    updatedSlipInfo: BatchedSlipInfo
    /** Leaves the stake alone. */
    isBackgroundUpdate?: boolean
  }) {
    // An answer without entries changes nothing, not even the waiting flag.
    if (answer.slipEntries.length === 0) return
    const entries = getAllBatchedEntries(answer.slipEntries)
    const isMatching = isSlipEntriesMatchSelected(entries, state.selectedIds.value)
    const replacement = isMatching ? null : findReplacement(entries)
    // Set before the return below, so a matching answer ends the wait even when it brings nothing
    // new.
    awaitingMatchingAnswer.value = !isMatching && !replacement
    // An answer equal to the held one stops here, which spares the stakes, free bets and markets a
    // needless pass.
    if (awaitingMatchingAnswer.value || isSamePlainObject(answer, batchedSlipInfo.value)) return

    if (replacement) applyTotalHandicapReplace(replacement)
    else betsInfo.value = updateBetsInfoByCurrentEntries(betsInfo.value, entries)

    holdAnswer(answer)
    // Has to follow holdAnswer, which has just given the store the free bets of this answer.
    if (isBackgroundUpdate) freebets.checkIfNeedToCancelFreebet(state.betMode.value)
    // A stake that is set under the customer's fingers would be replaced by their next digit.
    if (!isBackgroundUpdate && !stakeInput.isStakeInputFocused) stakes.autofixCurrentStakeValue()
    markets.announceMarketChanges()
  }

  function matchSlipType() {
    // Singles that were chosen on purpose stay singles. Otherwise the mode follows the wanted slip
    // type, or the present one when none is wanted.
    if (isMultiSinglesEnabled.value && state.isBetModeChosen.value && state.isMultiSinglesMode.value) return
    state.betMode.value = getMatchedBetMode(state.wantedSlipType.value ?? state.slipType.value)
  }

  // The next customer's first answer must not pass for the known one, or its offers would stay unseen.
  onLogout(() => {
    if (batchedSlipInfo.value) batchedSlipInfo.value = getImpersonalSlipInfo(batchedSlipInfo.value)
  })

  return { applyBatchedSlipInfoUpdate, applyTotalHandicapReplace, holdAnswer, matchSlipType }
}
