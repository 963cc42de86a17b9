import { computed } from 'vue'
import { PriceChangePolicy, SlipStatus } from '@/api/enums/bets'
import {
  getSlipEntriesWithChangedStatus,
  isEntriesHasLimitStatus,
  isLiveEventSlipEntry,
} from '@/slip/core/entries/entryLists'
import { entryIsTotalHandicap, isEntryWithStoppedMarket } from '@/slip/core/entries/entryRules'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import type { SlipState } from './slipState'
import type { PriceAgreement } from './usePriceAgreement'

export type SlipChanges = ReturnType<typeof deriveSlipChanges>

/** What has changed under the customer's hands. Several singles are accepted one by one, so they raise no flag. */
export function deriveSlipChanges(state: SlipState, { pricesChanged }: PriceAgreement) {
  const { isMultiSinglesMode, combiOrFirstSlip: record, allEntries } = state
  const customer = useCustomerDataStore()
  const payer = useSlipPayerStore()
  const { $t } = useI18n()
  const { totalHandicapReplaceEnabled } = useSlipSiteConfigSettings()

  // What the line reports is in the entries at once, but in the record's status only after the next re-sync.
  const marketsChanged = computed(
    () =>
      !isMultiSinglesMode.value &&
      (record.value?.status === SlipStatus.MARKETS_CHANGED || state.slipEntries.value.some(isEntryWithStoppedMarket)),
  )
  const entriesHasChanged = computed(
    () => !isMultiSinglesMode.value && Object.values(state.betsInfo.value).some(({ oldRunnerName }) => oldRunnerName),
  )
  const haveSelectionsChanged = computed(() => marketsChanged.value || pricesChanged.value || entriesHasChanged.value)
  /** Why the slip asks before it bets, when it has come to bet otherwise than the customer last saw. Singles ask too. */
  const betQuestion = computed(() => {
    if (haveSelectionsChanged.value) return ''
    if (state.lostSelections.value.length > 0)
      return $t('TOVU_SLIP_SELECTIONS_LOST', { names: state.lostSelections.value.join(', ') })
    if (payer.hasBonusLapsed) return $t('TOVU_SLIP_BONUS_LAPSED')
    if (!isMultiSinglesMode.value) return ''
    if (state.areSinglesForced.value) return $t('TOVU_SLIP_SINGLES_FORCED')
    return state.hasTotalRisen.value ? $t('TOVU_SLIP_TOTAL_RISEN') : ''
  })
  const mustAcceptChanges = computed(() => haveSelectionsChanged.value || !!betQuestion.value)
  const warningMessage = computed(() => {
    if (betQuestion.value) return betQuestion.value
    if (isMultiSinglesMode.value) return ''
    return state.customWarningMessage.value || (mustAcceptChanges.value && record.value?.message) || ''
  })

  return {
    marketsChanged,
    pricesChanged,
    entriesHasChanged,
    mustAcceptChanges,
    betQuestion,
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
