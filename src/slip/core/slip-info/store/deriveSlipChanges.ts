import { computed } from 'vue'
import { PriceChangePolicy, SlipStatus } from '@/api/enums/bets'
import {
  getSlipEntriesWithChangedStatus,
  isEntriesHasLimitStatus,
  isLiveEventSlipEntry,
} from '@/slip/core/entries/entryLists'
import { entryIsTotalHandicap, isEntryWithStoppedMarket } from '@/slip/core/entries/entryRules'
import { getSinglesAvailableForBetting } from '@/slip/core/multi-singles/getSinglesAvailableForBetting'
import { getMultiSinglesTotalPrice } from '@/slip/core/multi-singles/multiSinglesTotals'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { SlipState } from './slipState'
import type { PriceAgreement } from './usePriceAgreement'

export type SlipChanges = ReturnType<typeof deriveSlipChanges>

/** What the slip can have come to bet otherwise than the customer last saw. */
export type BetQuestion = 'selections' | 'payer' | 'singles' | 'total' | 'tax'

const QUESTION_KEYS: Record<BetQuestion, string> = {
  selections: 'TOVU_SLIP_SELECTIONS_LOST',
  payer: 'TOVU_SLIP_BONUS_LAPSED',
  singles: 'TOVU_SLIP_SINGLES_FORCED',
  total: 'TOVU_SLIP_TOTAL_RISEN',
  tax: 'TOVU_SLIP_TAX_CHANGED',
}

/** What has changed under the customer's hands. Several singles are accepted one by one, so they raise no flag. */
export function deriveSlipChanges(state: SlipState, { pricesChanged, hasTaxChanged }: PriceAgreement) {
  const { isMultiSinglesMode, combiOrFirstSlip: record, allEntries } = state
  const customer = useCustomerDataStore()
  const payer = useSlipPayerStore()
  const multiSingles = useMultiSinglesStore()
  const stakeInput = useStakeInputStore()
  const formatMoney = useFormatMoney()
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
  /** What the slip asks before it bets. Several questions are asked one after the other, and singles ask too. */
  const openQuestion = computed((): BetQuestion | null => {
    if (haveSelectionsChanged.value) return null
    if (state.lostSelections.value.length > 0) return 'selections'
    if (payer.hasBonusLapsed) return 'payer'
    if (state.isLastLeftOut.value) return 'total'
    if (isMultiSinglesMode.value && state.areSinglesForced.value) return 'singles'
    if (isMultiSinglesMode.value && state.hasTotalRisen.value) return 'total'
    return hasTaxChanged.value ? 'tax' : null
  })
  const autoAcceptTotalHandicapChanges = computed(
    () =>
      totalHandicapReplaceEnabled.value && customer.totalHandicapPriceChangePolicy === PriceChangePolicy.ALLOW_CHANGES,
  )
  /** The singles that the main button would bet on. */
  const availableSingles = computed(() =>
    getSinglesAvailableForBetting({
      input: state.combinedEntriesInfo.value,
      priceChangePolicy: customer.priceChangePolicy,
      sameStake: multiSingles.sameStakeForSingles,
      autoAcceptTotalHandicapChanges: autoAcceptTotalHandicapChanges.value,
    }),
  )
  const singlesPrice = computed(() =>
    getMultiSinglesTotalPrice({
      singles: availableSingles.value,
      commonStake: multiSingles.sameStakeForSingles ? stakeInput.safeStakeValue : null,
      taxPercent: null,
    }),
  )
  const betQuestion = computed(() => {
    if (!openQuestion.value) return ''
    const names = state.lostSelections.value.join(', ')
    return $t(QUESTION_KEYS[openQuestion.value], { names, total: formatMoney(singlesPrice.value) })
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
    openQuestion,
    betQuestion,
    warningMessage,
    totalHandicapReplaceEnabled,
    autoAcceptTotalHandicapChanges,
    availableSingles,
    isHandicapInSelection: computed(
      () =>
        totalHandicapReplaceEnabled.value &&
        allEntries.value.some((entry) => entryIsTotalHandicap(entry) && isLiveEventSlipEntry(entry)),
    ),
    hasLimitError: computed(() => isEntriesHasLimitStatus(state.slipEntries.value)),
    hasUnavailableEntries: computed(() => getSlipEntriesWithChangedStatus(allEntries.value).length > 0),
  }
}
