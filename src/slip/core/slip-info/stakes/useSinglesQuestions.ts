import { computed, watch } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { getRepeatedMatch } from '@/slip/core/entries/competitors'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { getSafeSlipType } from '@/slip/core/slip-info/slipTypeRules'
import type { SlipModules } from '@/slip/core/slip-info/store/slipModules'
import type { SlipState } from '@/slip/core/slip-info/store/slipState'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { BetQuestion } from './useBetQuestions'

/** Several singles can cost more than the customer has agreed to in two ways, and the slip asks about either. */
export function useSinglesQuestions(
  state: SlipState,
  { multiSinglesAvailableForBet: counted, multiSinglesTotalPrice }: SlipModules['amounts'],
  { changeStakes, getStake, startSingles, isCommonStakeChanged, resumeWholeStake }: SlipModules['stakes'],
) {
  const { unconfirmed, noteUnconfirmed, combinedEntriesInfo, isMultiSinglesMode } = state
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const formatMoney = useFormatMoney()
  const { $t } = useI18n()

  /** The server has refused a combination. Its selections cost a stake each, until they can be combined again. */
  const forcedSingles: BetQuestion = {
    isOpen() {
      const { refusedSlipType, areSinglesKept } = unconfirmed.value
      const isConflictOver = areSinglesKept && state.batchedSlipInfo.value?.combiAvailable
      // Without a total there is nothing to agree to yet.
      return isMultiSinglesMode.value && !!refusedSlipType && !isConflictOver && multiSinglesTotalPrice.value > 0
    },
    getText() {
      const match = getRepeatedMatch(state.slipEntries.value)
      const total = formatMoney(multiSinglesTotalPrice.value)
      return match ? $t('TOVU_SLIP_MATCH_SPLIT', { match, total }) : $t('TOVU_SLIP_SINGLES_FORCED', { total })
    },
    agree() {
      noteUnconfirmed({ refusedSlipType: undefined })
      risenTotal.agree()
    },
  }

  function takeApart(refusedSlipType: string) {
    // Of two, the first was a single with a stake of its own. More are one bet, also when a combo brings them at once.
    const hadOneStake =
      state.slipEntries.value.length > 1 ||
      state.slipEventsCount.value > 2 ||
      (multiSingles.sameStakeForSingles && stakeInput.isStakeChosen)
    if (hadOneStake) noteUnconfirmed({ refusedSlipType, areSinglesKept: false })
    state.betMode.value = SlipTypeId.SINGLE
    multiSingles.setLastModifiedMultiSingleId(null)
    startSingles({ wasOneBet: true })
  }

  /** For whoever gives one of them a stake. The question about their total stays. */
  const keepSingles = () => noteUnconfirmed({ areSinglesKept: true })
  watch(
    () => multiSingles.lastModifiedId,
    (id) => id && keepSingles(),
    { flush: 'sync' },
  )

  /** The combination to ask for again, unless the customer has gone on with the singles. */
  function takeRefusedType(): string | null {
    if (isCommonStakeChanged()) keepSingles()
    const { refusedSlipType, areSinglesKept } = unconfirmed.value
    if (!refusedSlipType || areSinglesKept) return null
    noteUnconfirmed({ refusedSlipType: undefined })
    resumeWholeStake()
    return getSafeSlipType(refusedSlipType, state.slipEventsCount.value)
  }

  /**
   * The total leaves out a single that cannot be bet on for the moment. Whoever changes a stake or presses meanwhile has
   * agreed to a total without it, so it may not return unasked.
   */
  const risenTotal: BetQuestion = {
    isOpen: () => isMultiSinglesMode.value && counted.value.some(({ metaInfo }) => metaInfo?.isLeftOut),
    getText: () => $t('TOVU_SLIP_TOTAL_RISEN', { total: formatMoney(multiSinglesTotalPrice.value) }),
    agree: () => noteLeftOut({ isTotalAgreed: true }),
  }

  function noteLeftOut({ isTotalAgreed = false } = {}) {
    if (!isMultiSinglesMode.value) return
    const missing = combinedEntriesInfo.value.filter((single) => !counted.value.includes(single))
    const missingIds = missing.map(({ id }) => id).filter((id) => getStake(id) > 0)
    changeStakes((record, id) => ({
      ...record,
      isLeftOut: missingIds.includes(id) || (!isTotalAgreed && record.isLeftOut),
    }))
  }

  const idsAndStakes = computed(() =>
    combinedEntriesInfo.value.map(({ id, metaInfo }) => `${id} ${metaInfo?.stakeValue}`).join(),
  )
  // Singles also change by themselves, so this is no answer to an open question.
  watch(idsAndStakes, () => noteLeftOut())

  return {
    forcedSingles,
    takeApart,
    takeRefusedType,
    risenTotal,
    noteLeftOut,
    /** For a single that the customer has put back into the total. */
    agreeToSingle(agreedId: string) {
      changeStakes((record, id) => (id === agreedId ? { ...record, isLeftOut: false } : record))
      noteLeftOut()
    },
  }
}
