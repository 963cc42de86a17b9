/*
 * Brings offered selections into the slip, one at a time or as a ready daily combo, both by way of
 * addEntries. That drops what is already selected, stops the background updates, and fills in the
 * bet info, the cached entries and the selected ids. The count from before the adding then decides
 * about stakes and bet mode, and a round with the server is queued last. The analytics data is
 * stored and reported by the two public methods once the selections are in.
 */
import { SlipTypeId } from '@/api/enums/bets'
import { isNumber } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { BetAddLabel, type SlipAddGtmData } from '@/slip/core/analytics/addSource'
import { useSlipGtmStore } from '@/slip/core/analytics/useSlipGtmStore'
import { getSlipEntryFromSlipListItem } from '@/slip/core/entries/entryConversions'
import { getUniqueSlipEntriesArray } from '@/slip/core/entries/entryLists'
import { processOutrightEvent } from '@/slip/core/entries/processOutrightEvent'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { SlipListItem } from '@/slip/core/entries/slipListItem'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { convertSlipListItemToBetsInfoObject } from '@/slip/core/slip-info/betsInfo'
import { getExpressSlipType, getPairsSlipType } from '@/slip/core/slip-info/slipTypeRules'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useMatchOfTheDaySlipContext } from '@/sportline/data/match-of-the-day/useMatchOfTheDayStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

export interface DailyComboAdding {
  items: readonly SlipListItem[]
  /**
   * Without a number the selections are still added, but no combo is noted for them.
   */
  comboId?: number | null
  /** One for each item. */
  slipAddGtmData: readonly SlipAddGtmData[]
}

/** How selections enter the slip. They show at once; the server confirms them in the round that follows. */
export function useSlipAdding(
  state: SlipState,
  { modes, stakes, updates, rounds, reports }: Pick<SlipModules, 'modes' | 'stakes' | 'updates' | 'rounds' | 'reports'>,
) {
  const { betMode, slipEntryCache } = state
  const view = useSlipViewSettingsStore()
  const stream = useSlipStreamModeStore()
  const multiSingles = useMultiSinglesStore()
  const customer = useCustomerDataStore()
  const gtm = useSlipGtmStore()
  const { isOutrightNameSplittingEnabled } = useSlipSiteConfigSettings()
  const { matchOfTheDaySportEventId } = useMatchOfTheDaySlipContext()

  /** A second selection makes an accumulator, and a third completes a system that was chosen too early. */
  function chooseBetMode(countBefore: number, addedCount: number) {
    // Singles last only where several of them are enabled and a mode has been chosen. Otherwise
    // the second selection turns them into an accumulator.
    const keepsSingles = multiSingles.isMultiSinglesEnabled && state.isBetModeChosen.value
    // From 0 with 3 added, or from 1 with 1 added, the accumulator for 3 or for 2 is wanted. A
    // first selection alone changes nothing, and neither does a fourth one added to three.
    const formsExpress = (countBefore === 0 && addedCount > 1) || (countBefore === 1 && !keepsSingles)
    const count = countBefore + addedCount
    if (formsExpress && modes.isCombiningAllowed.value) {
      betMode.value = SlipTypeId.EXPRESS
      state.wantedSlipType.value = getExpressSlipType(count)
    } else if (countBefore === 2 && betMode.value === SlipTypeId.SYSTEM) {
      // One more selection on top of two gives the pairs out of 3, and two more give the pairs out
      // of 4.
      state.wantedSlipType.value = getPairsSlipType(count)
    }
  }

  function addEntries(offered: readonly SlipListItem[]) {
    const items = getUniqueSlipEntriesArray(offered)
      .filter((item) => !state.selectedIds.value.includes(getSlipEntryId(item)))
      .map((item) => processOutrightEvent(item, isOutrightNameSplittingEnabled.value))
    // Nothing below may run for a mere repeat: it would stop the updates and start a round for a
    // slip that has not changed.
    if (items.length === 0) return

    view.setDefaultSlipView()
    state.lastBetTimeStamp.value = null
    state.customWarningMessage.value = ''
    updates.disableUpdates()

    // Has to be read before the new ids are selected, for the stakes and the bet mode depend on
    // how many there were.
    const countBefore = state.slipEventsCount.value
    if (countBefore === 0) stakes.autofixCurrentStakeValue()
    if (countBefore === 1) stakes.keepFirstStake()
    for (const item of items) {
      state.betsInfo.value = { ...state.betsInfo.value, ...convertSlipListItemToBetsInfoObject(item) }
    }
    // The entries go into the cache before their ids are selected, so that no selected id is
    // without its entry in between.
    slipEntryCache.value = [...slipEntryCache.value, ...items.map(getSlipEntryFromSlipListItem)]
    state.setSelectedIds([...state.selectedIds.value, ...items.map(getSlipEntryId)])
    reports.logEntries('Added to the betslip', items)

    chooseBetMode(countBefore, items.length)
    // Asked only after the mode has been chosen, since the step above may just have made an
    // accumulator of the singles.
    if (state.isMultiSinglesMode.value) stakes.startSingles()
    if (countBefore === 0 && customer.showSlipOnFirstAdded && !stream.isStreamMode)
      view.handleSlipVisibilityChange(true)

    // Later, so that the request carries what the caller still has to set.
    queueMicrotask(() => void rounds.syncAddedSlipItems({ isAdding: true }))
  }

  function addToSlip(item: SlipListItem, gtmData: SlipAddGtmData = {}) {
    addEntries([item])

    // The match of the day goes before a custom label, and that before the caller's own. The event
    // id is compared as text, for a number would never equal it.
    const gtmAddSourceLabel =
      String(item.event) === matchOfTheDaySportEventId.value
        ? BetAddLabel.MATCH_OF_THE_DAY
        : (gtm.customGtmAddSourceLabel ?? gtmData.gtmAddSourceLabel)
    const data = { ...gtmData, gtmAddSourceLabel }
    reports.storeGtmData(getSlipEntryId(item), data)
    reports.reportAdding([{ ...item, ...data }])
  }

  function addDailyComboToSlip({ items, comboId, slipAddGtmData }: DailyComboAdding) {
    // The combo that is already in the slip is not added or reported again. A combo without an id
    // cannot be recognised, and goes on.
    if (isNumber(comboId) && comboId === state.currentComboDaysId.value) return
    addEntries(items)
    if (isNumber(comboId)) {
      // Notes the ids of all offered items, also of those that addEntries passed over because they
      // were selected before.
      state.allSelectedComboDays.value = { ...state.allSelectedComboDays.value, [comboId]: items.map(getSlipEntryId) }
    } else {
      logger.warn('Daily combo was added to slip with empty daily combo id')
    }
    // Data and items are paired by position, so both lists have to be in the same order.
    for (const [index, item] of items.entries()) reports.storeGtmData(getSlipEntryId(item), slipAddGtmData[index])
    reports.reportAdding(reports.addGtmDataToSlipEntries(items), comboId)
  }

  return { addToSlip, addDailyComboToSlip }
}
