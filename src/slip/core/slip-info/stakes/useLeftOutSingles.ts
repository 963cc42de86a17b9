import { computed, watch } from 'vue'
import type { SlipModules } from '@/slip/core/slip-info/store/slipModules'
import type { SlipState } from '@/slip/core/slip-info/store/slipState'
import { useI18n } from '@/stores/i18n/useI18n'
import type { BetQuestion } from './useBetQuestions'

/**
 * The total leaves out a single that cannot be bet on for the moment. Whoever changes a stake or presses meanwhile has
 * agreed to a total without it, so it may not return unasked.
 */
export function useLeftOutSingles(
  state: SlipState,
  amounts: SlipModules['amounts'],
  { changeStakes, getStake }: SlipModules['stakes'],
) {
  const { combinedEntriesInfo, isMultiSinglesMode } = state
  const { multiSinglesAvailableForBet: counted } = amounts
  const { $t } = useI18n()

  function noteLeftOut({ isTotalAgreed = false } = {}) {
    if (!isMultiSinglesMode.value) return
    const missing = combinedEntriesInfo.value.filter((single) => !counted.value.includes(single))
    const missingIds = missing.map(({ id }) => id).filter((id) => getStake(id) > 0)
    changeStakes((record, id) => ({
      ...record,
      isLeftOut: missingIds.includes(id) || (!isTotalAgreed && record.isLeftOut),
    }))
  }

  const risenTotal: BetQuestion = {
    isOpen: () => isMultiSinglesMode.value && counted.value.some(({ metaInfo }) => metaInfo?.isLeftOut),
    getText: () => $t('TOVU_SLIP_TOTAL_RISEN'),
    agree: () => noteLeftOut({ isTotalAgreed: true }),
  }

  const idsAndStakes = computed(() =>
    combinedEntriesInfo.value.map(({ id, metaInfo }) => `${id} ${metaInfo?.stakeValue}`).join(),
  )
  // Singles also change by themselves, so this is no answer to an open question.
  watch(idsAndStakes, () => noteLeftOut())
  // The press may fail, and the next one must not cost more.
  watch(state.isUnderPlacement, (isUnder) => isUnder && risenTotal.agree(), { flush: 'sync' })

  return {
    risenTotal,
    /** For a single that the customer has put back into the total. */
    agreeToSingle: (agreedId: string) =>
      changeStakes((record, id) => (id === agreedId ? { ...record, isLeftOut: false } : record)),
  }
}
