import { computed } from 'vue'
import { PriceChangePolicy, SlipStatus } from '@/api/enums/bets'
import {
  getSlipEntriesWithChangedStatus,
  isEntriesHasLimitStatus,
  isLiveEventSlipEntry,
} from '@/slip/core/entries/entryLists'
import { entryIsTotalHandicap, isEntryWithStoppedMarket } from '@/slip/core/entries/entryRules'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { SlipState } from './slipState'

export type SlipChanges = ReturnType<typeof deriveSlipChanges>

/** What has changed under the customer's hands. Several singles are accepted one by one, so they raise no flag. */
export function deriveSlipChanges(state: SlipState) {
  const { isMultiSinglesMode, combiOrFirstSlip: record, allEntries } = state
  const { isLoggedIn } = useIsLoggedIn()
  const customer = useCustomerDataStore()
  const { totalHandicapReplaceEnabled } = useSlipSiteConfigSettings()

  // What the line reports is in the entries at once, but in the record's status only after the next re-sync.
  const marketsChanged = computed(
    () =>
      !isMultiSinglesMode.value &&
      (record.value?.status === SlipStatus.MARKETS_CHANGED || state.slipEntries.value.some(isEntryWithStoppedMarket)),
  )
  const pricesChanged = computed(
    () =>
      !isMultiSinglesMode.value &&
      isLoggedIn.value &&
      state.combinedEntriesInfo.value.some(({ matchedPriceChangePolicy }) => !matchedPriceChangePolicy),
  )
  const entriesHasChanged = computed(
    () => !isMultiSinglesMode.value && Object.values(state.betsInfo.value).some(({ oldRunnerName }) => oldRunnerName),
  )
  const mustAcceptChanges = computed(() => marketsChanged.value || pricesChanged.value || entriesHasChanged.value)
  const warningMessage = computed(() => {
    if (isMultiSinglesMode.value) return ''
    return state.customWarningMessage.value || (mustAcceptChanges.value && record.value?.message) || ''
  })

  return {
    marketsChanged,
    pricesChanged,
    entriesHasChanged,
    mustAcceptChanges,
    warningMessage,
    totalHandicapReplaceEnabled,
    autoAcceptTotalHandicapChanges: computed(
      () =>
        totalHandicapReplaceEnabled.value &&
        customer.totalHandicapPriceChangePolicy === PriceChangePolicy.ALLOW_CHANGES,
    ),
    isHandicapInSelection: computed(
      () =>
        totalHandicapReplaceEnabled.value &&
        allEntries.value.some((entry) => entryIsTotalHandicap(entry) && isLiveEventSlipEntry(entry)),
    ),
    hasLimitError: computed(() => isEntriesHasLimitStatus(state.slipEntries.value)),
    hasUnavailableEntries: computed(() => getSlipEntriesWithChangedStatus(allEntries.value).length > 0),
  }
}
