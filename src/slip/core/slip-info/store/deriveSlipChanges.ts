import { computed } from 'vue'
import { getRepeatedMatch } from '@/slip/core/entries/competitors'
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
 * What has changed under the customer's hands: first the markets, then whose money pays, then the prices and lines, then
 * the rest of the bet. Several singles are accepted one by one, so the markets, prices and lines of these raise no flag.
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
    if (!marketsChanged.value && questions.ownMoney.isOpen()) return questions.ownMoney
    const isEarlier = marketsChanged.value || isPaused.value || pricesChanged.value || entriesHasChanged.value
    return isEarlier ? undefined : questions.inOrder.find(({ isOpen }) => isOpen())
  })
  /** Why the other kinds of bet are off. */
  const repeatedMatch = computed(
    () => state.batchedSlipInfo.value?.combiAvailable === false && getRepeatedMatch(slipEntries.value),
  )
  const questionText = computed(() => openQuestion.value?.getText() ?? '')
  const mustAcceptChanges = computed(
    () => marketsChanged.value || pricesChanged.value || entriesHasChanged.value || !!openQuestion.value,
  )
  const warningMessage = computed(() => {
    if (questionText.value) return questionText.value
    if (isMultiSinglesMode.value)
      return repeatedMatch.value ? $t('TOVU_SLIP_EVENT_REPEATED', { match: repeatedMatch.value }) : ''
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
    /** On the button that accepts what has changed. */
    yesText: computed(() => {
      if (openQuestion.value === questions.ownMoney) return $t('TOVU_SLIP_USE_OWN_MONEY')
      // Each of the singles has an "Accept changes" of its own.
      if (isMultiSinglesMode.value) return $t('TOVU_CONTINUE')
      return marketsChanged.value ? $t('TOVU_SLIP_REMOVE_CLOSED') : $t('TOVU_SLIP_ACCEPT_CHANGES')
    }),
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
