/*
 * Turns the customer's pick of singles, accumulator or system into a slip type, writes it into the
 * local records at once, and then has the server confirm it in a round. Both a new type and a
 * toggled banker reach that round through one helper, which first stops the background updates.
 * Coming back from a deposit changes local state and starts no round here.
 */
import { SlipTypeId } from '@/api/enums/bets'
import { BuilderDestroyedReason } from '@/slip/core/analytics/slipEventEnums'
import { getSlipEntriesWithToggledBanker, isSlipEntriesMatchSelected } from '@/slip/core/entries/entryLists'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useIsMultiSinglesEnabled } from '@/slip/core/multi-singles/useIsMultiSinglesEnabled'
import { updateSlipInfoBySlipEntries } from '@/slip/core/slip-info/slipRecords'
import {
  getExpressSlipType,
  getMatchedBetMode,
  getMatchedSlipType,
  SINGLE_SLIP_TYPE,
} from '@/slip/core/slip-info/slipTypeRules'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/** The customer's choice of singles, an accumulator or a system. */
export function useBetModeChoice(
  state: SlipState,
  { modes, stakes, updates, rounds }: Pick<SlipModules, 'modes' | 'stakes' | 'updates' | 'rounds'>,
) {
  const { betMode, batchedSlipInfo, selectedSystemValue } = state
  const freebets = useFreebetStore()
  const { isMultiSinglesEnabled } = useIsMultiSinglesEnabled()

  function setSlipType(slipType: string) {
    state.setRecords(state.records.value.map((record) => ({ ...record, slipType })))
    // Holds whatever type was set last, be it no system at all. The next choice of a mode hands it
    // to getMatchedSlipType.
    selectedSystemValue.value = slipType
  }

  function syncLayout(newSlipType?: string) {
    // This also marks a local change, so a background answer that was asked for before the choice
    // is dropped when it arrives.
    updates.disableUpdates()
    return rounds.syncAddedSlipItems({ newSlipType, updateReason: BuilderDestroyedReason.BET_MODE_CHANGED })
  }

  async function selectBetMode(mode: SlipTypeId) {
    betMode.value = mode
    freebets.checkIfNeedToCancelFreebet(mode)
    state.customWarningMessage.value = ''
    // A wanted type goes before the held one, so a layout that is already on its way is not asked
    // for twice.
    const isNewLayout = mode !== getMatchedBetMode(state.wantedSlipType.value ?? state.slipType.value)
    if (!batchedSlipInfo.value || !modes.isBetModeMatchesSlipTypes.value || !isNewLayout) return

    const slipSize = state.slipEventsCount.value
    const { slipTypes } = state.combiOrFirstSlip.value ?? {}
    // The record of one of several singles may not name the accumulator.
    const slipType =
      getMatchedSlipType({ betMode: mode, slipTypes, slipSize, selectedSystemValue: selectedSystemValue.value }) ||
      getExpressSlipType(slipSize)
    state.isBetModeChosen.value = true
    state.noteUnconfirmed({ refusedSlipType: undefined })
    if (state.isMultiSinglesMode.value) stakes.startSingles({ wasOneBet: true })
    else stakes.resumeWholeStake()
    setSlipType(slipType)
    await syncLayout(slipType)
  }

  async function toggleBanker(id: string) {
    const entries = getSlipEntriesWithToggledBanker(state.slipEntries.value, id)
    // Without a new list the records stay as they are, and no round starts.
    if (!entries) return
    state.setRecords(updateSlipInfoBySlipEntries({ entries, currentSlipInfo: batchedSlipInfo.value }))
    state.awaitingMatchingAnswer.value = true
    await syncLayout()
  }

  /** Singles that were waiting for a deposit come back as singles, and all of them selected. */
  function restoreMultiSinglesModeForDepositReturn(savedSlipType: string | null) {
    const wereSingles = savedSlipType === SINGLE_SLIP_TYPE
    if (!batchedSlipInfo.value || !isMultiSinglesEnabled.value || !wereSingles) return
    const entries = state.allEntries.value
    // Comes before the count is looked at, so that even a lone entry ends up selected, though it
    // needs no singles mode.
    if (!isSlipEntriesMatchSelected(entries, state.selectedIds.value)) state.setSelectedIds(entries.map(getSlipEntryId))
    if (entries.length < 2) return

    betMode.value = SlipTypeId.SINGLE
    state.isBetModeChosen.value = true
    if (state.combiOrFirstSlip.value?.slipTypes) setSlipType(SINGLE_SLIP_TYPE)
    rounds.markQuietChange()
  }

  return {
    selectBetMode,
    // Leaves the mode and the records alone, and lets the round bring the new system.
    selectSystemValue: (slipType: string) => syncLayout(slipType),
    toggleBanker,
    restoreMultiSinglesModeForDepositReturn,
    // Sets the mode alone: no record, stake or round follows, unlike in selectBetMode.
    setBetMode: (mode: SlipTypeId) => void (betMode.value = mode),
  }
}
