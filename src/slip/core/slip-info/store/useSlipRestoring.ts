import { watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { SlipStatus, SlipTypeId } from '@/api/enums/bets'
import { getForgottenBetSlip } from '@/api/operations/bets/betSlip'
import type { BatchedSlipInfo } from '@/api/types/bets/slip'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { logger } from '@/kernel/logging/logger'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { getLogPayloadOnSlipSharedData } from '@/slip/core/analytics/logItems'
import { getLastingSlipEntries, isSlipEntriesMatchSelected } from '@/slip/core/entries/entryLists'
import { getEventFromSlipEntryId, getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { getBetBuilderTerms } from '@/slip/core/prices/agreedTerms'
import { convertSharedSlip, type SharedSlipData, withAgreedPrices } from '@/slip/core/saved-slip/convertSharedSlip'
import { type SlipSnapshot, type SlipStaking, useSlipLocalStorage } from '@/slip/core/saved-slip/slipSnapshot'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import type { BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { syncAdditionalInfoAfterSlipRestore } from '@/slip/core/slip-info/betsInfoUpdates'
import { getAllBatchedEntries, getCombiSlipInfo } from '@/slip/core/slip-info/slipRecords'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import type { SlipState } from './slipState'
import type { BackgroundUpdates } from './useBackgroundUpdates'
import type { SlipAnswers } from './useSlipAnswers'
import type { SlipReports } from './useSlipReports'
import type { SlipRequests } from './useSlipRequests'
import type { SlipSaving } from './useSlipSaving'
import type { SlipStakes } from './useSlipStakes'
import type { SyncRounds } from './useSyncRounds'

const LOST_SLIP_SNACKBAR_ID = 'lost-slip'

interface Modules {
  requests: SlipRequests
  answers: SlipAnswers
  stakes: SlipStakes
  saving: SlipSaving
  updates: BackgroundUpdates
  rounds: SyncRounds
  reports: SlipReports
}

function withLastingEntriesOnly(answer: BatchedSlipInfo): BatchedSlipInfo {
  const slipEntries = answer.slipEntries
    .map((record) => ({ ...record, status: SlipStatus.OK, entries: getLastingSlipEntries(record.entries) }))
    .filter(({ entries }) => entries.length > 0)
  return { ...answer, slipEntries }
}

/** Fills the slip from the device's snapshot, from the slip that the server has saved, or from a shared one. */
export function useSlipRestoring(state: SlipState, modules: Modules) {
  const { requests, answers, stakes, saving, updates, rounds, reports } = modules
  const multiSingles = useMultiSinglesStore()
  const stream = useSlipStreamModeStore()
  const { totalHandicapReplaceEnabled } = useSlipSiteConfigSettings()
  const { readSnapshot, clearSnapshot, readStakes, saveStakes } = useSlipLocalStorage()
  const { $t } = useI18n()

  let isFromForgottenSlipPush = false

  function labelRestoredEntries() {
    const label = isFromForgottenSlipPush ? BetAddLabel.FORGOTTEN_SLIP : BetAddLabel.SAVED_SLIP
    reports.labelEntries(state.selectedIds.value, label)
    isFromForgottenSlipPush = false
  }

  /**
   * What is saved is deleted only when it is known to be useless. A failed request just ends the restore, and so does
   * any change that the customer makes meanwhile.
   */
  async function runRestore(name: string, restore: (isCurrent: () => boolean) => Promise<void>) {
    state.markLocalChange()
    const isCurrent = state.noteLocalChanges()
    state.isRestoringSavedSlip.value = true
    try {
      await restore(isCurrent)
    } catch (error) {
      logger.error(`${name} error: ${normalizeError(error).message}`, error)
    } finally {
      if (isCurrent()) state.isRestoringSavedSlip.value = false
    }
  }

  /** Tells of saved selections that are not there any more: in the slip, or by a notice when it stays empty. */
  function reportLost(betsInfo: BetsInfo, keptIds: readonly string[]) {
    const names = Object.entries(betsInfo).flatMap(([id, { runnerName }]) => (keptIds.includes(id) ? [] : [runnerName]))
    if (keptIds.length > 0) state.lostSelections.value = [...state.lostSelections.value, ...names]
    else if (names.length > 0) {
      const text = escapeHtml($t('TOVU_SLIP_SELECTIONS_LOST', { names: names.join(', ') }))
      useSnackbarsStore().show({ id: LOST_SLIP_SNACKBAR_ID, type: SnackBarType.WARNING, text, cancel: {} })
    }
  }

  /** False when nothing of the snapshot can be used. */
  function applySnapshot(snapshot: SlipSnapshot, fullAnswer: BatchedSlipInfo): boolean {
    const answer = withLastingEntriesOnly(fullAnswer)
    const entries = getAllBatchedEntries(answer.slipEntries)
    const areSeveralSingles = snapshot.betMode === SlipTypeId.SINGLE && entries.length > 1
    if (entries.length === 0) reportLost(snapshot.betsInfo, [])
    if (entries.length === 0 || (areSeveralSingles && !multiSingles.isMultiSinglesEnabled)) return false
    try {
      state.betsInfo.value = syncAdditionalInfoAfterSlipRestore(
        snapshot.betsInfo,
        entries,
        totalHandicapReplaceEnabled.value,
      )
    } catch (error) {
      logger.error(`restoreSlipInfoFromLocalStorage error: ${normalizeError(error).message}`, error)
      return false
    }

    state.agreedTerms.value = snapshot.agreedTerms ?? []
    state.betMode.value = snapshot.betMode
    state.isBetModeChosen.value = areSeveralSingles
    state.selectedSystemValue.value = getCombiSlipInfo(snapshot.batchedSlipInfo)?.slipType ?? null
    state.bookingCode.value = snapshot.bookingCode
    state.currentComboDaysId.value = snapshot.comboId ?? null
    state.lastBetTimeStamp.value = snapshot.lastBetTimeStamp
    state.lastBetLogin.value = snapshot.lastBetLogin ?? ''
    stakes.resumeStaking(snapshot)
    const [savedIds, answeredIds] = [snapshot.batchedSlipInfo, fullAnswer].map(({ slipEntries }) =>
      getAllBatchedEntries(slipEntries).map(getSlipEntryId),
    )
    if (savedIds && answeredIds) stakes.handOverStakes(savedIds, answeredIds)
    answers.passOnBetBuilderInfo(answer)
    answers.holdAnswer(answer)
    state.isRepricing.value = entries.length < getAllBatchedEntries(fullAnswer.slipEntries).length
    state.setSelectedIds(entries.map(getSlipEntryId))
    labelRestoredEntries()
    reportLost(snapshot.betsInfo, state.selectedIds.value)
    state.stakedBy.value = snapshot.stakedBy ?? ''
    stakes.noteCustomer()
    state.stakedIn.value = snapshot.stakedIn ?? state.stakedIn.value
    stakes.noteCurrency()
    stakes.autofixCurrentStakeValue()
    saving.saveToLocalStorage()
    return true
  }

  async function restoreSlipInfoFromLocalStorage() {
    const snapshot = readSnapshot()
    if (!snapshot) return saving.clearLocalStorageState()

    await runRestore('restoreSlipInfoFromLocalStorage', async (isCurrent) => {
      const { batchedSlipInfo: saved } = snapshot
      const entries = getAllBatchedEntries(saved.slipEntries)
      const answer = await requests.askAboutLoadedSlip({
        entries,
        slipType: getCombiSlipInfo(saved)?.slipType,
        currentComboDaysId: snapshot.comboId,
      })
      if (!isCurrent()) return
      if (!applySnapshot(snapshot, answer)) return saving.deleteSavedSlip()
      state.isRestoringSavedSlip.value = false
      await rounds.syncAddedSlipItems()
    })
  }

  async function loadSharedSlip(data: SharedSlipData, isCurrent: () => boolean): Promise<boolean> {
    const { slipEntries, slipType, selectedEntriesIds, comboDaySettingId = null } = data
    const answer = await requests.askAboutLoadedSlip({
      entries: slipEntries,
      slipType,
      currentComboDaysId: comboDaySettingId,
    })
    if (!isCurrent()) return false

    // The server may have moved a total to another line.
    const entries = getAllBatchedEntries(answer.slipEntries)
    const isAsShared = isSlipEntriesMatchSelected(entries, selectedEntriesIds)
    state.betsInfo.value = syncAdditionalInfoAfterSlipRestore(data.betsInfo, entries, totalHandicapReplaceEnabled.value)
    state.agreedTerms.value = data.agreedTerms ?? getBetBuilderTerms(slipEntries)
    state.slipEntryCache.value = []
    state.lastBetTimeStamp.value = null
    state.currentComboDaysId.value = comboDaySettingId
    answers.passOnBetBuilderInfo(answer)
    answers.holdAnswer(answer)
    state.setSelectedIds(isAsShared ? selectedEntriesIds : entries.map(getSlipEntryId))
    answers.matchSlipType()
    stakes.resetStakeToDefault()

    reports.reportAdding(getLogPayloadOnSlipSharedData(answer, state.betsInfo.value), comboDaySettingId)
    if (state.haveBetBuilderItems.value) reports.reportBuilderFormed()
    updates.enableUpdates()
    saving.saveToLocalStorage()
    return true
  }

  /** False when the customer has changed the slip meanwhile, which then stays theirs. A failed request is thrown. */
  function setupSlipFromSharedData(data: SharedSlipData): Promise<boolean> {
    state.markLocalChange()
    return loadSharedSlip(data, state.noteLocalChanges())
  }

  /**
   * What this customer last decided here about such a slip. They can have put another one together since, as a guest or
   * on another phone. A total keeps its event when its line moves.
   */
  function readOwnStaking(ids: readonly string[]): SlipStaking | null {
    const events = ids.map(getEventFromSlipEntryId)
    const isOwn = ({ stakedBy, selectedEntriesIds = ids }: SlipStaking) =>
      (!stakedBy || stakedBy === state.stakedBy.value) &&
      selectedEntriesIds.some((id) => events.includes(getEventFromSlipEntryId(id)))
    const guestSlip = readSnapshot()
    // They decided on it later than on the stakes that were kept before.
    if (guestSlip && isOwn(guestSlip)) saveStakes(guestSlip)
    clearSnapshot()
    const staking = readStakes()
    return staking && isOwn(staking) ? staking : null
  }

  function restoreSlipFromServer() {
    return runRestore('restoreSlipFromServer', async (isCurrent) => {
      const saved = await getForgottenBetSlip(useGraphqlClient(), { options: {} })
      if (!isCurrent()) return
      const data = saved && convertSharedSlip(saved, getLastingSlipEntries)
      if (!data?.slipEntries.length) {
        reportLost(data?.betsInfo ?? {}, [])
        return saving.deleteSavedSlip()
      }
      const staking = readOwnStaking(data.selectedEntriesIds)
      if (!(await loadSharedSlip(staking ? withAgreedPrices(data, staking) : data, isCurrent))) return
      if (staking) stakes.keepBelow(staking)
      labelRestoredEntries()
      reportLost(data.betsInfo, data.selectedEntriesIds)
    })
  }

  /** From wherever the slip is being saved at present. */
  function restoreSavedSlip() {
    return saving.isSavedOnServer.value ? restoreSlipFromServer() : restoreSlipInfoFromLocalStorage()
  }

  watch(saving.isSavedOnServer, (isSaved) => {
    if (!isSaved || stream.isStreamMode) return
    if (state.allEntries.value.length === 0) void restoreSlipFromServer()
    else clearSnapshot()
  })

  return {
    restoreSavedSlip,
    restoreSlipInfoFromLocalStorage,
    setupSlipFromSharedData,
    setIsFromForgottenSlipPush: (isFromPush: boolean) => void (isFromForgottenSlipPush = isFromPush),
  }
}
