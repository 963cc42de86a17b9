import { computed, ref, watch } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { getPhoneOwner } from '@/native/sessions/owner'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import type { SlipStaking } from '@/slip/core/saved-slip/slipSnapshot'
import { SINGLE_SLIP_TYPE } from '@/slip/core/slip-info/slipTypeRules'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { SlipState } from '@/slip/core/slip-info/store/slipState'
import type { CommonStake } from './useCommonStake'
import type { SinglesStakes } from './useSinglesStakes'

/** Whose the stakes are, and in which currency. They come back for their owner, and nobody else is offered them. */
export function useStakeOwner(state: SlipState, common: CommonStake, singles: SinglesStakes) {
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const freebets = useFreebetStore()
  const payer = useSlipPayerStore()
  const customer = useCustomerDataStore()
  const currency = useCurrencyStore()
  const formatMoney = useFormatMoney()

  const stakedBy = ref('')
  const stakedIn = ref('')
  /** Of the customer whose session has ended. */
  let left: { staking: SlipStaking; isSlipAsLeft: () => boolean } | undefined
  /** Whose bonus may have been on. The phone knows them also after a logout and a restart. */
  let phoneOwner = getPhoneOwner()

  /** All that is kept of the customer's decisions while the slip is out of use. */
  const staking = computed((): SlipStaking => ({
    betMode: state.betMode.value,
    stakeInputValue: stakeInput.stakeInputValue,
    multiSinglesMetaInfo: multiSingles.multiSinglesMetaInfo,
    selectedEntriesIds: state.selectedIds.value,
    betsInfo: state.betsInfo.value,
    agreedTerms: state.agreedTerms.value,
    unconfirmed: state.unconfirmed.value,
    hasBonusStake: payer.isBonusMeant,
    stakedBy: stakedBy.value,
    stakedIn: stakedIn.value,
    comboId: state.currentComboDaysId.value,
  }))

  const isStakeTyped = () =>
    stakeInput.isStakeChosen ||
    Object.values(multiSingles.multiSinglesMetaInfo).some(({ stakeWasEdited }) => stakeWasEdited)

  const writeStakes = (inCurrency: string) =>
    [stakeInput.safeStakeValue, ...Object.keys(multiSingles.multiSinglesMetaInfo).map(singles.getStake)]
      .map((stake) => formatMoney(stake, { currency: inCurrency }))
      .join()

  function offerAnew() {
    state.unconfirmed.value = {}
    // The next customer's bet is no repeat of this one's, who finds theirs by `useOpenPlacements`.
    state.lastBetTimeStamp.value = null
    multiSingles.setMultiSinglesMetaInfo({})
    singles.refreshSinglesStakes()
    common.offerStake(state.allEntries.value.length > 0 ? undefined : 0)
  }

  function noteCustomer() {
    const { login } = customer
    if (!login) return
    const earlier = left
    left = undefined
    if (getPhoneOwner() !== phoneOwner) payer.choosePayer()
    phoneOwner = getPhoneOwner()
    if (earlier?.staking.stakedBy === login && earlier.isSlipAsLeft()) resumeStaking(earlier.staking)
    else if (stakedBy.value && stakedBy.value !== login) offerAnew()
    // What a guest has typed is theirs.
    stakedBy.value = login
  }

  /** What was typed in one currency stands for nothing in another. */
  function noteCurrency() {
    const { knownCurrency } = currency
    if (!knownCurrency || knownCurrency === stakedIn.value) return
    if (stakedIn.value) {
      const wasTyped = isStakeTyped()
      const before = writeStakes(stakedIn.value)
      offerAnew()
      // Dollars of another country read alike.
      const hasNewCurrency = wasTyped && writeStakes(knownCurrency) !== before
      if (hasNewCurrency) state.noteUnconfirmed({ hasNewCurrency })
    }
    stakedIn.value = knownCurrency
  }

  /** For a slip that has come back. */
  function resumeStaking(earlier: SlipStaking) {
    const wereSingles = earlier.betMode === SlipTypeId.SINGLE && earlier.selectedEntriesIds.length > 1
    common.setChosenStake(getSafeStakeValue(earlier.stakeInputValue))
    multiSingles.setMultiSinglesMetaInfo(earlier.multiSinglesMetaInfo)
    // In older snapshots the type of singles says that they were kept.
    const areSinglesKept = earlier.unconfirmed.refusedSlipType === SINGLE_SLIP_TYPE
    state.noteUnconfirmed({ areSinglesKept, ...earlier.unconfirmed })
    if (wereSingles && !state.isMultiSinglesMode.value) singles.keepLastStake(earlier.multiSinglesMetaInfo)
    singles.shareLowestStake()
    if (earlier.hasBonusStake) payer.setWasOnForSlip(true)
    stakedBy.value = earlier.stakedBy
    stakedIn.value = earlier.stakedIn
    noteCustomer()
  }

  onLogout(() => {
    const isSlipUnchanged = state.noteLocalChanges()
    const isSlipAsLeft = () => state.allEntries.value.length > 0 && isSlipUnchanged() && !isStakeTyped()
    left = { staking: staking.value, isSlipAsLeft }
    freebets.clearFreeBet()
    stakedBy.value = ''
    offerAnew()
  })
  watch(() => customer.login, noteCustomer, { flush: 'sync', immediate: true })
  // Not before the login or logout is complete that the currency comes with.
  watch([() => currency.knownCurrency, stakedIn], noteCurrency, { immediate: true })

  return { staking, isStakeTyped, resumeStaking }
}
