/*
 * Brings a slip back from one of three sources and puts it in the place of the present one. The
 * saved entries are normally sent to the server first, and its answer, less the entries that have
 * ended, is what gets loaded. Every wait for the server is followed by a check that the slip has
 * not been changed meanwhile, and a late answer is then dropped. Snapshots also bring back mode,
 * stakes and terms, while a shared slip starts with a fresh stake. Saved data is deleted just
 * where nothing usable was found.
 */
import { watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { SlipStatus, SlipTypeId } from '@/api/enums/bets'
import { getForgottenBetSlip } from '@/api/operations/bets/betSlip'
import type { BatchedSlipInfo, SharedSlip, SlipEntry } from '@/api/types/bets/slip'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { isNumber } from '@/kernel/guards/guards'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { logger } from '@/kernel/logging/logger'
import { isMatchedArrays } from '@/kernel/values/equality'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { getLogPayloadOnSlipSharedData } from '@/slip/core/analytics/logItems'
import { getSelectionTitle } from '@/slip/core/entries/competitors'
import { getLastingSlipEntries } from '@/slip/core/entries/entryLists'
import { entryIsTotalHandicap } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { getBetBuilderTerms } from '@/slip/core/prices/agreedTerms'
import { convertSharedSlip, type SharedSlipData } from '@/slip/core/saved-slip/convertSharedSlip'
import {
  SERVER_SLIP_STORAGE_KEY,
  type SlipSnapshot,
  type SlipStaking,
  useSlipLocalStorage,
} from '@/slip/core/saved-slip/slipSnapshot'
import type { BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { syncAdditionalInfoAfterSlipRestore } from '@/slip/core/slip-info/betsInfoUpdates'
import { getAllBatchedEntries, getCombiSlipInfo } from '@/slip/core/slip-info/slipRecords'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/**
 * A fixed id, given to each notice about a lost slip.
 */
const LOST_SLIP_SNACKBAR_ID = 'lost-slip'

/**
 * The common form of a snapshot and a shared slip, so that both can be asked about and taken in
 * the same way. Agreed terms are optional because a shared slip has none to bring.
 */
type KeptSlip = Omit<SharedSlipData, 'selectedEntriesIds'> & Partial<Pick<SlipStaking, 'agreedTerms'>>

function withLastingEntriesOnly(answer: BatchedSlipInfo): BatchedSlipInfo {
  // The status is set to OK for the records that stay, since it was given while the ended entries
  // were still among them. A record with two entries of which one has ended stays with one, and a
  // record left with none is removed.
  const slipEntries = answer.slipEntries
    .map((record) => ({ ...record, status: SlipStatus.OK, entries: getLastingSlipEntries(record.entries) }))
    .filter(({ entries }) => entries.length > 0)
  return { ...answer, slipEntries }
}

function getKeptSlip(snapshot: SlipSnapshot): KeptSlip {
  const { batchedSlipInfo: saved, comboId: comboDaySettingId } = snapshot
  // Is null when the saved slip has no combined record, and the request then gets a type fitted to
  // the number of entries.
  const slipType = getCombiSlipInfo(saved)?.slipType ?? null
  return { ...snapshot, slipEntries: getAllBatchedEntries(saved.slipEntries), slipType, comboDaySettingId }
}

/** What is bet on. A total or handicap stays the same when the server moves it to another line. */
function getOutcome(entry: SlipEntry): string {
  // The line is left out for totals and handicaps, so over 2.5 and over 3 on the same event and
  // market count as one outcome. Other entries are compared by their full id.
  const { event, marketTypeIdentifier, runnerTags } = entry
  return entryIsTotalHandicap(entry) ? [event, marketTypeIdentifier, runnerTags].join() : getSlipEntryId(entry)
}

/** The customer can have put another slip together on another phone. */
function isSameSlip({ batchedSlipInfo }: SlipSnapshot, saved: SharedSlip): boolean {
  // The callback keeps all entries, ended ones too. Without them a snapshot that still holds an
  // ended selection would look like another slip.
  const { slipEntries } = convertSharedSlip(saved, (entries) => [...entries])
  return isMatchedArrays(getAllBatchedEntries(batchedSlipInfo.slipEntries).map(getOutcome), slipEntries.map(getOutcome))
}

/** Fills the slip from the device's snapshot, from the slip that the server has saved, or from a shared one. */
export function useSlipRestoring(
  state: SlipState,
  modules: Pick<SlipModules, 'requests' | 'answers' | 'stakes' | 'saving' | 'updates' | 'rounds' | 'reports'>,
) {
  const { requests, answers, stakes, saving, updates, rounds, reports } = modules
  const multiSingles = useMultiSinglesStore()
  const stream = useSlipStreamModeStore()
  const { readSnapshot } = useSlipLocalStorage()
  const { $t } = useI18n()

  const ask = ({ slipEntries: entries, slipType, comboDaySettingId: currentComboDaysId }: KeptSlip) =>
    requests.askAboutLoadedSlip({ entries, slipType, currentComboDaysId })

  // Holds for one restore: labelRestoredEntries sets it back, so that a later restore is not
  // credited to the push.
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
    // Marked before the note is taken, so that this restore does not count as a change against
    // itself, while an earlier one still waiting for its answer finds itself outdated.
    state.markLocalChange()
    const isCurrent = state.noteLocalChanges()
    state.isRestoringSavedSlip.value = true
    try {
      await restore(isCurrent)
    } catch (error) {
      logger.error(`${name} error: ${normalizeError(error).message}`, error)
    } finally {
      // An outdated restore leaves the flag alone, as a newer restore may have set it for itself.
      if (isCurrent()) state.isRestoringSavedSlip.value = false
    }
  }

  /** Tells of saved selections that are not there any more: in the slip, or by a notice when it stays empty. */
  function reportLost(betsInfo: BetsInfo, keptIds: readonly string[]) {
    // With info for a and b and only a kept, b is reported.
    const lost = Object.entries(betsInfo).filter(([id]) => !keptIds.includes(id))
    const names = lost.map(([, item]) => getSelectionTitle(item))
    if (keptIds.length > 0) state.noteLost(names)
    else if (names.length > 0) {
      // Selection titles are escaped because they go into the notice as HTML.
      const text = escapeHtml($t('TOVU_SLIP_SELECTIONS_LOST', { names: names.join(', ') }))
      useSnackbarsStore().show({ id: LOST_SLIP_SNACKBAR_ID, type: SnackBarType.WARNING, text, cancel: {} })
    }
  }

  /** Puts a slip, as the server sees it now, in the place of the present one. */
  function takeSlip(answer: BatchedSlipInfo, { slipEntries, betsInfo, agreedTerms, comboDaySettingId }: KeptSlip) {
    const entries = getAllBatchedEntries(answer.slipEntries)
    state.betsInfo.value = syncAdditionalInfoAfterSlipRestore(
      betsInfo,
      entries,
      state.totalHandicapReplaceEnabled.value,
    )
    // Without agreed terms they are derived from the entries as they were saved, not from the
    // answer, so a change made since then can still be noticed.
    state.agreedTerms.value = agreedTerms ?? getBetBuilderTerms(slipEntries)
    const ids = entries.map(getSlipEntryId)
    // One that has lost a selection is no longer the combo.
    const isWholeCombo = isNumber(comboDaySettingId) && ids.length === slipEntries.length
    // A combo saved with three selections of which two are left gives an empty object here.
    state.allSelectedComboDays.value = isWholeCombo ? { [comboDaySettingId]: ids } : {}
    state.setSelectedIds(ids)
    answers.holdAnswer(answer)
  }

  /** False when nothing of the snapshot can be used. */
  function applySnapshot(snapshot: SlipSnapshot, fullAnswer: BatchedSlipInfo): boolean {
    const slip = getKeptSlip(snapshot)
    // Both forms are needed below: the filtered answer is what the slip takes, the full one still
    // lines up with the saved entries.
    const answer = withLastingEntriesOnly(fullAnswer)
    const answered = getAllBatchedEntries(fullAnswer.slipEntries)
    const count = getAllBatchedEntries(answer.slipEntries).length
    const areSeveralSingles = snapshot.betMode === SlipTypeId.SINGLE && count > 1
    if (count === 0) reportLost(snapshot.betsInfo, [])
    // Nothing of the slip has been changed up to here, so a caller that gets false can simply
    // delete the snapshot. Several singles are refused when multi singles are switched off, as the
    // slip could not show them.
    if (count === 0 || (areSeveralSingles && !multiSingles.isMultiSinglesEnabled)) return false

    state.betMode.value = snapshot.betMode
    // Several singles count as a deliberate choice, which keeps matchSlipType from turning them
    // into a combination.
    state.isBetModeChosen.value = areSeveralSingles
    state.selectedSystemValue.value = slip.slipType
    state.bookingCode.value = snapshot.bookingCode
    state.lastBetTimeStamp.value = snapshot.lastBetTimeStamp
    takeSlip(answer, slip)
    stakes.resumeStaking(snapshot)
    // Stakes move by position, so the unfiltered answer is used. If a, b, c come back as a, b2, c
    // and b2 has ended, b goes to b2 and c to c; in the filtered list b would be paired with c. It
    // follows resumeStaking, which brings the stakes that are moved.
    stakes.handOverStakes(slip.slipEntries.map(getSlipEntryId), answered.map(getSlipEntryId))
    stakes.refreshSinglesStakes()
    // The answer was about more entries than are kept, for instance three against two, so its
    // combined figures do not fit the slip until the next round.
    state.awaitingMatchingAnswer.value = count < answered.length
    labelRestoredEntries()
    reportLost(snapshot.betsInfo, state.selectedIds.value)
    stakes.autofixCurrentStakeValue()
    return true
  }

  async function restoreSnapshot(snapshot: SlipSnapshot, isCurrent: () => boolean) {
    const answer = await ask(getKeptSlip(snapshot))
    if (!isCurrent()) return
    // The one place where an answered snapshot is deleted. A failed request throws before this and
    // leaves it for another try.
    if (!applySnapshot(snapshot, answer)) return saving.deleteSavedSlip()
    // Lowered before the round, so the slip no longer counts as being restored while that runs.
    // The finally block would do it only afterwards.
    state.isRestoringSavedSlip.value = false
    await rounds.syncAddedSlipItems()
  }

  /** An adding waits for no answer: it joins the slip as the phone has kept it, and the server judges them together. */
  function resumeKeptSlip() {
    if (state.allEntries.value.length > 0 || stream.isStreamMode) return
    // The device's own snapshot goes first, then the copy kept for a slip that is saved on the
    // server.
    const snapshot = readSnapshot() ?? readSnapshot(SERVER_SLIP_STORAGE_KEY)
    // The snapshot's stored answer stands in for the server's, so the slip is filled without
    // waiting. When it cannot be used nothing is deleted here.
    if (snapshot && applySnapshot(snapshot, snapshot.batchedSlipInfo)) void rounds.syncAddedSlipItems()
  }

  async function restoreSlipInfoFromLocalStorage() {
    const snapshot = readSnapshot()
    if (!snapshot) return saving.clearLocalStorageState()

    await runRestore('restoreSlipInfoFromLocalStorage', (isCurrent) => restoreSnapshot(snapshot, isCurrent))
  }

  async function loadSharedSlip(slip: KeptSlip, isCurrent: () => boolean): Promise<boolean> {
    const answer = await ask(slip)
    // Nothing has been written yet, so the customer's changed slip stays untouched.
    if (!isCurrent()) return false
    state.slipEntryCache.value = []
    state.lastBetTimeStamp.value = null
    takeSlip(answer, slip)
    // Needs the answer in place, as it can fall back on the slip type of the present slip.
    answers.matchSlipType()
    stakes.offerStake()

    reports.reportAdding(getLogPayloadOnSlipSharedData(answer, state.betsInfo.value), slip.comboDaySettingId)
    if (state.haveBetBuilderItems.value) reports.reportBuilderFormed()
    updates.enableUpdates()
    return true
  }

  /** False when the customer has changed the slip meanwhile, which then stays theirs. A failed request is thrown. */
  function setupSlipFromSharedData(data: SharedSlipData): Promise<boolean> {
    state.markLocalChange()
    // The change is marked first and noted second, for the same reason as in runRestore.
    return loadSharedSlip(data, state.noteLocalChanges())
  }

  function restoreSlipFromServer() {
    return runRestore('restoreSlipFromServer', async (isCurrent) => {
      const saved = await getForgottenBetSlip(useGraphqlClient(), { options: {} })
      if (!isCurrent()) return
      const data = saved && convertSharedSlip(saved, getLastingSlipEntries)
      const kept = readSnapshot(SERVER_SLIP_STORAGE_KEY)
      // For the same slip the local copy is preferred, because it also holds the stakes, the mode
      // and the agreed terms that the server's version comes without.
      if (saved && kept && isSameSlip(kept, saved)) return restoreSnapshot(kept, isCurrent)
      // Covers both no saved slip and one whose entries have all ended. In the second case the
      // customer is told the names before it is deleted.
      if (!data?.slipEntries.length) {
        reportLost(data?.betsInfo ?? {}, [])
        return saving.deleteSavedSlip()
      }
      if (!(await loadSharedSlip(data, isCurrent))) return
      // Comes after the load, since the labels go to the ids that are selected by then.
      labelRestoredEntries()
      reportLost(data.betsInfo, data.selectedEntriesIds)
    })
  }

  function restoreSavedSlip() {
    // Whose slip is on the server has none here, unless they put it together before they logged in.
    const isOnServer = saving.isSavedOnServer.value && !readSnapshot()
    // A device snapshot therefore wins over the slip on the server, even for a customer whose
    // slips are saved there.
    return isOnServer ? restoreSlipFromServer() : restoreSlipInfoFromLocalStorage()
  }

  // Runs on a change, not at setup. When saving moves to the server, an empty slip is filled,
  // while one that already has entries is left as it is.
  watch(saving.isSavedOnServer, (isSaved) => {
    if (isSaved && !stream.isStreamMode && state.allEntries.value.length === 0) void restoreSavedSlip()
  })

  return {
    restoreSavedSlip,
    restoreSlipInfoFromLocalStorage,
    resumeKeptSlip,
    setupSlipFromSharedData,
    setIsFromForgottenSlipPush: (isFromPush: boolean) => void (isFromForgottenSlipPush = isFromPush),
  }
}
