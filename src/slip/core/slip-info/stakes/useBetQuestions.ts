import { watch } from 'vue'
import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { SlipModules } from '@/slip/core/slip-info/store/slipModules'
import type { SlipState } from '@/slip/core/slip-info/store/slipState'
import { useSinglesQuestions } from './useSinglesQuestions'

/** What the slip asks before it bets, when the bet has become another by itself. */
export interface BetQuestion {
  isOpen: () => boolean
  getText: () => string
  /** The customer's yes. It is none to another question, which they have not read. */
  agree: () => void
}

/** All that the slip may ask before it bets. */
export function useBetQuestions(
  state: SlipState,
  { amounts, stakes, prices }: Pick<SlipModules, 'amounts' | 'stakes' | 'prices'>,
) {
  const { unconfirmed, noteUnconfirmed } = state
  const payer = useSlipPayerStore()
  const formatMoney = useFormatMoney()
  const { $t } = useI18n()
  const { defaultBetValue } = useDefaultBetValue()

  const lostSelections: BetQuestion = {
    isOpen: () => !!unconfirmed.value.lostSelections?.length,
    getText: () => $t('TOVU_SLIP_SELECTIONS_LOST', { names: unconfirmed.value.lostSelections?.join(', ') ?? '' }),
    agree: () => noteUnconfirmed({ lostSelections: undefined }),
  }
  const ownMoney: BetQuestion = {
    // Which bonuses suit a changed or paused slip, the next answer says.
    isOpen: () =>
      payer.hasBonusLapsed && state.records.value.length > 0 && !state.isSyncInProgress.value && !state.isPaused.value,
    getText: () => $t('TOVU_SLIP_BONUS_LAPSED'),
    agree: () => payer.choosePayer(),
  }
  // The slip's answers know no bonus either once a session has ended without a word. The balance is then refused.
  watch(ownMoney.isOpen, (isOpen) => isOpen && void useCustomerBalanceUpdateStore().loadData(true))
  const newCurrency: BetQuestion = {
    isOpen: () => !!unconfirmed.value.hasNewCurrency && !stakes.isStakeTyped(),
    getText: () => $t('TOVU_SLIP_CURRENCY_CHANGED', { stake: formatMoney(defaultBetValue.value) }),
    agree: () => noteUnconfirmed({ hasNewCurrency: undefined }),
  }
  /** The last single had been left out of the total, and costs more than that. Another stake is the customer's answer. */
  const risenStake: BetQuestion = {
    isOpen: () => amounts.selectedStakeValue.value === unconfirmed.value.risenStake,
    getText: () => $t('TOVU_SLIP_STAKE_RISEN', { stake: formatMoney(amounts.selectedStakeValue.value) }),
    agree: () => noteUnconfirmed({ risenStake: undefined }),
  }
  const newTax: BetQuestion = {
    isOpen: () => prices.hasTaxChanged.value,
    getText: () => $t('TOVU_SLIP_TAX_CHANGED'),
    agree: () => prices.acceptTerms({ isTax: true }),
  }

  const { forcedSingles, risenTotal, ...singles } = useSinglesQuestions(state, amounts, stakes)

  /** Whoever says yes or bets has read what it costs now. After that it costs no more unasked, also if the bet fails. */
  function noteAgreedStakes() {
    if (!newCurrency.isOpen()) stakes.chooseOffer()
    singles.noteLeftOut()
  }
  watch(state.isUnderPlacement, (isUnder) => isUnder && noteAgreedStakes(), { flush: 'sync' })

  return {
    ...singles,
    noteAgreedStakes,
    /** Before anything else that the slip asks, but for closed selections: a yes is for the odds that are left. */
    ownMoney,
    /** One after the other. */
    inOrder: [lostSelections, newCurrency, forcedSingles, risenTotal, risenStake, newTax],
    /** For a bet that the customer makes again. */
    forgetQuestions() {
      unconfirmed.value = {}
      risenTotal.agree()
    },
  }
}
