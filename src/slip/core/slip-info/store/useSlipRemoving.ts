import { SlipTypeId } from '@/api/enums/bets'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BuilderDestroyedReason } from '@/slip/core/analytics/slipEventEnums'
import { useSuitableBetBuilderStore } from '@/slip/core/bet-builder/useSuitableBetBuilderStore'
import { getSelectionTitle } from '@/slip/core/entries/competitors'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { getSlipInfoArrayClearedByIds } from '@/slip/core/slip-info/slipRecords'
import { getMatchedBetMode, SINGLE_SLIP_TYPE } from '@/slip/core/slip-info/slipTypeRules'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/** What stays in the slip when it is left after a bet. */
export interface SlipLeaving {
  leaveBetResultChoice?: LeaveSlipResultChoice
  /** The ids of the singles that were not accepted. */
  slipUnsettledSingles?: readonly string[] | null
}

/** How selections leave the slip. */
export function useSlipRemoving(
  state: SlipState,
  modules: Pick<SlipModules, 'stakes' | 'questions' | 'saving' | 'markets' | 'updates' | 'rounds' | 'reports'>,
) {
  const { stakes, questions, saving, markets, updates, rounds, reports } = modules
  const { batchedSlipInfo, lastBetTimeStamp } = state
  const bus = useEventsBus()
  const multiSingles = useMultiSinglesStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const payer = useSlipPayerStore()
  const stream = useSlipStreamModeStore()
  const betBuilder = useSuitableBetBuilderStore()

  function clearSlip(reportsBetBuilder: boolean) {
    updates.disableUpdates()
    batchedSlipInfo.value = null
    state.slipEntryCache.value = []
    state.betsInfo.value = {}
    state.agreedTerms.value = []
    state.allSelectedComboDays.value = {}
    state.storedSlipAddGtmData.value = {}
    state.betMode.value = SlipTypeId.SINGLE
    state.isBetModeChosen.value = false
    state.wantedSlipType.value = null
    state.awaitingMatchingAnswer.value = false
    state.customWarningMessage.value = ''
    state.bookingCode.value = null
    // With the old stamp, the server would answer the next slip with the result of this one.
    lastBetTimeStamp.value = null
    state.setSelectedIds([])

    markets.forgetAllMarkets()
    multiSingles.setMultiSinglesMetaInfo({})
    betBuilder.setSuitableBetBuilderInfo([])
    stakes.offerStake(0)
    state.unconfirmed.value = {}
    if (!stream.isStreamMode) saving.deleteSavedSlip()
    if (reportsBetBuilder) reports.reportBuilderDestroyed(BuilderDestroyedReason.ALL_SELECTIONS_REMOVED)
  }

  /** Takes entries out of a slip that keeps others. */
  function dropEntries(ids: readonly string[]) {
    const held = batchedSlipInfo.value
    const wereSingles = state.isMultiSinglesMode.value
    questions.noteLeftOut()
    const earlierStakes = multiSingles.multiSinglesMetaInfo
    const slipEntries = held ? getSlipInfoArrayClearedByIds(held, new Set(ids)) : []
    // Whether the others can be combined is for the next answer to say.
    batchedSlipInfo.value = held && slipEntries.length > 0 ? { ...held, slipEntries, combiAvailable: true } : null
    // Singles have odds of their own.
    if (held?.slipEntries.length === 1) state.awaitingMatchingAnswer.value = true
    markets.forgetMarkets(ids)
    state.forgetEntries(ids)
    if (wereSingles && !state.isMultiSinglesMode.value) stakes.keepLastStake(earlierStakes)
    stakes.refreshSinglesStakes()
  }

  function removeLocally(ids: readonly string[]) {
    const hadBetBuilder = state.haveBetBuilderItems.value
    reports.reportRemoval(ids)
    dropEntries(ids)
    if (hadBetBuilder && !state.haveBetBuilderItems.value && ids.length > 1) {
      reports.reportBuilderDestroyed(BuilderDestroyedReason.MULTIPLE_SELECTIONS_REMOVED)
    }
  }

  async function removeAndSync(ids: readonly string[]): Promise<void> {
    updates.disableUpdates()
    if (state.selectedIds.value.every((id) => ids.includes(id))) {
      reports.reportRemoval(ids)
      // Whoever changes the only selection for another means the same bonus, so that stays on.
      clearSlip(state.haveBetBuilderItems.value)
      bus.emit(BusEvent.CLAIM_TO_SLIP_CLOSE, {})
      return
    }

    removeLocally(ids)
    const newSlipType = state.slipEventsCount.value === 1 ? SINGLE_SLIP_TYPE : questions.takeRefusedType()
    if (newSlipType) state.betMode.value = getMatchedBetMode(newSlipType)
    await rounds.syncAddedSlipItems({
      newSlipType,
      updateReason:
        ids.length > 1
          ? BuilderDestroyedReason.MULTIPLE_SELECTIONS_REMOVED
          : BuilderDestroyedReason.SINGLE_SELECTION_REMOVED,
    })
  }

  /** This is no new decision of the customer, so a placement whose outcome is open keeps its stamp. */
  function removeClosedEntry(id: string): Promise<void> {
    const lost = state.betsInfo.value[id]
    // A combination has become another bet.
    if (lost && !state.isMultiSinglesMode.value) state.noteLost([getSelectionTitle(lost)])
    return removeAndSync([id])
  }

  function removeMultipleBets(ids: readonly string[]): Promise<void> {
    lastBetTimeStamp.value = null
    return removeAndSync(ids)
  }

  /** Without a round, for a selection that another is about to replace. The slip may be empty in between. */
  function removeBetFromList(id: string) {
    lastBetTimeStamp.value = null
    rounds.markQuietChange()
    removeLocally([id])
  }

  function keepOnly(keptIds: readonly string[]) {
    dropEntries(state.selectedIds.value.filter((id) => !keptIds.includes(id)))
    stakes.autofixCurrentStakeValue()
  }

  /** Without arguments it empties the slip. A bonus that was on goes with it. */
  function removeBetEvents({ leaveBetResultChoice: choice, slipUnsettledSingles }: SlipLeaving = {}) {
    const isSlipKept = !!choice && choice !== LeaveSlipResultChoice.CLEAR_ALL
    if (state.isUnderPlacement.value) payer.noteBet({ isSlipKept })
    else payer.setWasOnForSlip(false)
    wallet.setIsBonusWalletSelected(false)
    if (!isSlipKept) {
      freebets.clearFreeBet()
      clearSlip(!choice && state.haveBetBuilderItems.value)
      return
    }

    updates.disableUpdates()
    freebets.forgetUsedFreeBet()
    questions.forgetQuestions()
    if (choice === LeaveSlipResultChoice.SAVE_UNACCEPTED && slipUnsettledSingles && batchedSlipInfo.value)
      keepOnly(slipUnsettledSingles)
    reports.logEntries('Kept in the betslip', state.allEntries.value, { choice })
    state.setSelectedIds(state.selectedIds.value)
    updates.enableUpdates()
  }

  return {
    dropEntries,
    removeMultipleBets,
    removeBetFromList,
    removeBetEvents,
    removeBetClick: (id: string) => removeMultipleBets([id]),
    removeClosedEntry,
  }
}
