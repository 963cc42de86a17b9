/*
 * Carries selections from the queues of the selection store into the slip and takes them out
 * again. A tap or a daily combo first clears away a success result and brings back a kept slip, so
 * that it joins the right selections; a removal does neither. Three watchers feed the handlers,
 * and the one for taps is also returned for direct use.
 */
import { watch } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { SlipAddGtmData } from '@/slip/core/analytics/addSource'
import { dailyComboToSlipAddGtmData, dailyComboToSlipEntries } from '@/slip/core/daily-combo/dailyComboEntries'
import { AddSlipEntriesError } from '@/slip/core/entries/AddSlipEntriesError'
import { getEventFromSlipEntryId, getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { SlipListItem } from '@/slip/core/entries/slipListItem'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { useIsMultiSinglesEnabled } from '@/slip/core/multi-singles/useIsMultiSinglesEnabled'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import type { DailyComboSlipResponse } from '@/sportline/data/wire/dailyComboResponse'
import { BetSlipWarningTypes } from './slipWarning'
import type { SlipSummary } from './useSlipSummary'

/** Takes what the line hands over. While the slip is busy that is ignored, for it would change a bet under way. */
export function useRunnerIntake({ isBusy }: SlipSummary) {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const selection = useSlipSelectedEntriesStore()
  const view = useSlipViewSettingsStore()
  const bus = useEventsBus()
  const { isMultiSinglesEnabled } = useIsMultiSinglesEnabled()

  function leaveSuccess() {
    // Only a success is left behind here. An error keeps its state when something is added.
    if (placing.resultState === BetSlipResultState.SUCCESS) placing.resetSlipResultState()
  }

  function handleRunnerClick(item: SlipListItem | null | undefined, gtmData: SlipAddGtmData = {}) {
    // Comes before the checks, so the overlay goes away even when the tap itself is ignored.
    view.hideSlipFromBookingCodeOverlay()
    if (isBusy.value || !item) return
    leaveSuccess()

    const id = getSlipEntryId(item)
    // A tap on a selection that is already in the slip takes it out.
    if (selection.selectedEntriesIdsSet.has(id)) return void slip.removeBetClick(id)
    slip.resumeKeptSlip()
    // Resuming may have brought back this very selection. The tap is then fulfilled; going on
    // would add it a second time.
    if (selection.selectedEntriesIdsSet.has(id)) return
    // In single mode with multi-singles off, a selection of the same event makes way for the new
    // one.
    if (!isMultiSinglesEnabled.value && slip.betMode === SlipTypeId.SINGLE) {
      const rivalId = selection.selectedEntriesIds.find((each) => getEventFromSlipEntryId(each) === item.event)
      if (rivalId) slip.removeBetFromList(rivalId)
    }

    // A limit error is answered before the size is looked at. A maximum of 0 or undefined sets no
    // bound. With a maximum of 2 and two selections in the slip, 2 >= 2 holds, so a third one only
    // brings up the dialog.
    if (slip.hasLimitError) {
      slip.onAddingToSlipError({ message: '', entriesError: AddSlipEntriesError.LIMIT })
    } else if (slip.maxSlipSize && slip.slipEventsCount >= slip.maxSlipSize) {
      bus.emit(BusEvent.SHOW_SLIP_MODAL_WARNING, { type: BetSlipWarningTypes.SLIP_LIMIT_REACHED })
    } else {
      slip.addToSlip(item, gtmData)
    }
  }

  // Adds the combo as a whole together with its id. It doesn't pass through `handleRunnerClick`,
  // so neither the second-tap removal nor the size check above applies to it.
  function handleDailyCombo({
    dailyComboSlip,
    isFromModal,
  }: {
    dailyComboSlip: DailyComboSlipResponse
    isFromModal: boolean
  }) {
    if (isBusy.value) return
    leaveSuccess()
    slip.resumeKeptSlip()
    slip.addDailyComboToSlip({
      items: dailyComboToSlipEntries(dailyComboSlip),
      slipAddGtmData: dailyComboToSlipAddGtmData(dailyComboSlip, isFromModal),
      comboId: dailyComboSlip.comboDaySettingId,
    })
  }

  // These watchers fire when the store puts a new list in place, not when a list is altered, and a
  // list already there at set-up isn't handled. Runners are taken in turn, so each one meets the
  // slip as the one before left it.
  watch(
    () => selection.runnersToAddToSlip,
    (runners) => runners.forEach(({ item, gtmData }) => handleRunnerClick(item, gtmData)),
  )
  watch(
    () => selection.dailyComboToAddToSlip,
    (combos) => combos.forEach(handleDailyCombo),
  )
  watch(
    () => selection.runnersToRemoveFromSlip,
    (runners) => {
      // A placed selection goes with its result. Taken out earlier, the last one would close the result unread.
      if (isBusy.value || placing.resultState === BetSlipResultState.SUCCESS) return
      for (const { id } of runners) void slip.removeBetClick(id)
    },
  )

  return { handleRunnerClick }
}
