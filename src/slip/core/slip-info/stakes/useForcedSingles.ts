/*
 * Swaps a refused combination for singles and can later give its code back. takeApart notes the
 * code in the slip's shared unconfirmed state, which opens the forcedSingles question, and then
 * starts the singles. A yes and takeRefusedType both clear that note, so after either of them
 * takeRefusedType returns null.
 */
import { SlipTypeId } from '@/api/enums/bets'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { getSafeSlipType } from '@/slip/core/slip-info/slipTypeRules'
import type { SlipModules } from '@/slip/core/slip-info/store/slipModules'
import type { SlipState } from '@/slip/core/slip-info/store/slipState'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { BetQuestion } from './useBetQuestions'

/** The server can refuse a combination. Its selections then cost a stake each, until they can be combined again. */
export function useForcedSingles(
  state: SlipState,
  amounts: SlipModules['amounts'],
  { startSingles }: SlipModules['stakes'],
) {
  const { unconfirmed, noteUnconfirmed, isMultiSinglesMode } = state
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const formatMoney = useFormatMoney()
  const { $t } = useI18n()

  const forcedSingles: BetQuestion = {
    isOpen: () => isMultiSinglesMode.value && !!unconfirmed.value.refusedSlipType,
    getText: () => $t('TOVU_SLIP_SINGLES_FORCED', { total: formatMoney(amounts.multiSinglesTotalPrice.value) }),
    agree: () => noteUnconfirmed({ refusedSlipType: undefined }),
  }

  function takeApart(refusedSlipType: string) {
    // Several entries, or one common stake that was chosen, mean that the customer had agreed to
    // one stake, so the singles need a yes.
    const hadOneStake =
      state.slipEntries.value.length > 1 || (multiSingles.sameStakeForSingles && stakeInput.isStakeChosen)
    if (hadOneStake) noteUnconfirmed({ refusedSlipType })
    state.betMode.value = SlipTypeId.SINGLE
    // An id left from earlier singles would make takeRefusedType return null.
    multiSingles.setLastModifiedMultiSingleId(null)
    startSingles()
  }

  /** The combination to ask for again, unless the customer has gone on with the singles. */
  function takeRefusedType(): string | null {
    const { refusedSlipType } = unconfirmed.value
    if (!refusedSlipType || multiSingles.lastModifiedId) return null
    forcedSingles.agree()
    // The code was copied out before agree() cleared it. With two events left, e-3 becomes e-2.
    return getSafeSlipType(refusedSlipType, state.slipEventsCount.value)
  }

  return { forcedSingles, takeApart, takeRefusedType }
}
