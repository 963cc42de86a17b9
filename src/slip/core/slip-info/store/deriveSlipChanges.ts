import { computed } from 'vue'
import {
  getLastingSlipEntries,
  getSlipEntriesWithChangedStatus,
  isEntriesHasLimitStatus,
  isLiveEventSlipEntry,
} from '@/slip/core/entries/entryLists'
import { entryIsTotalHandicap } from '@/slip/core/entries/entryRules'
import { useI18n } from '@/stores/i18n/useI18n'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/**
 * What has changed under the customer's hands: first the markets, then the prices and lines, then the rest of the bet.
 * Several singles are accepted one by one, so of these only the rest raises a flag.
 */
export function deriveSlipChanges(state: SlipState, { prices, questions }: Pick<SlipModules, 'prices' | 'questions'>) {
  const { isMultiSinglesMode, isPaused, slipEntries, allEntries } = state
  const { $t } = useI18n()

  /** Selections have closed. The bet goes on without them. */
  const marketsChanged = computed(
    () => !isMultiSinglesMode.value && getLastingSlipEntries(slipEntries.value).length < slipEntries.value.length,
  )
  // While a market is paused, its price is not final.
  const pricesChanged = computed(() => !isPaused.value && prices.pricesChanged.value)
  const entriesHasChanged = computed(
    () =>
      !isMultiSinglesMode.value &&
      !isPaused.value &&
      Object.values(state.betsInfo.value).some(({ oldRunnerName }) => oldRunnerName),
  )
  const openQuestion = computed(() => {
    const isEarlier = marketsChanged.value || isPaused.value || pricesChanged.value || entriesHasChanged.value
    return isEarlier ? undefined : questions.inOrder.find(({ isOpen }) => isOpen())
  })
  /** Why the other kinds of bet are off. */
  const isEventRepeated = computed(
    () =>
      state.batchedSlipInfo.value?.combiAvailable === false &&
      new Set(slipEntries.value.map(({ event }) => event)).size < slipEntries.value.length,
  )
  const questionText = computed(() => openQuestion.value?.getText() ?? '')
  const mustAcceptChanges = computed(
    () => marketsChanged.value || pricesChanged.value || entriesHasChanged.value || !!openQuestion.value,
  )
  const warningMessage = computed(() => {
    if (questionText.value) return questionText.value
    if (isMultiSinglesMode.value) return isEventRepeated.value ? $t('TOVU_SLIP_EVENT_REPEATED') : ''
    if (isPaused.value && !marketsChanged.value) return $t('TOVU_SLIP_PAUSED')
    return state.customWarningMessage.value || (mustAcceptChanges.value && state.combiOrFirstSlip.value?.message) || ''
  })

  return {
    marketsChanged,
    pricesChanged,
    entriesHasChanged,
    mustAcceptChanges,
    openQuestion,
    questionText,
    warningMessage,
    isHandicapInSelection: computed(
      () =>
        state.totalHandicapReplaceEnabled.value &&
        allEntries.value.some((entry) => entryIsTotalHandicap(entry) && isLiveEventSlipEntry(entry)),
    ),
    hasLimitError: computed(() => isEntriesHasLimitStatus(slipEntries.value)),
    hasUnavailableEntries: computed(() => getSlipEntriesWithChangedStatus(allEntries.value).length > 0),
  }
}
