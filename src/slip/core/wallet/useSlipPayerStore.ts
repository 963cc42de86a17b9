import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import type { FreeBet, SportWager } from '@/api/types/bets/slip'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSlipWalletSettings } from './useSlipWalletSettings'
import { useSlipWalletStore } from './useSlipWalletStore'

/** Whose money is staked. Where a bonus was to pay, the customer's own money takes its place only after a yes. */
export const useSlipPayerStore = defineStore('slip-payer-store', () => {
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const stakeInput = useStakeInputStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isSportBonusWalletEnabled } = useSlipWalletSettings()
  const { defaultBetValue } = useDefaultBetValue()

  const isPaidByBonus = computed(() => freebets.freeBetSwitchChecked || wallet.isUsingBonusWallet)
  /** Of the bonus that the customer goes to play. It pays for the next bet as soon as it is offered. */
  const playedCampaignId = ref<number>()
  const wasOnForSlip = ref(false)
  /** Each bet switches the wallet off, which its owner may not notice. */
  const hasWalletPaid = ref(false)
  const isBonusMeant = computed(
    () => !!playedCampaignId.value || wasOnForSlip.value || (hasWalletPaid.value && wallet.isBonusWalletAvailable),
  )

  /** For the customer's own choice. */
  function choosePayer({ campaignId }: { campaignId?: number } = {}) {
    playedCampaignId.value = campaignId
    wasOnForSlip.value = isPaidByBonus.value
    hasWalletPaid.value = false
  }

  function noteBet({ isSlipKept }: { isSlipKept: boolean }) {
    playedCampaignId.value = undefined
    wasOnForSlip.value = isSlipKept && freebets.freeBetSwitchChecked
    hasWalletPaid.value = wallet.isUsingBonusWallet
  }

  const isPlayed = ({ campaignId }: FreeBet | SportWager) => Number(campaignId) === playedCampaignId.value
  /** The usual stake is no choice of another one. */
  const isOtherStakeChosen = (stake: number) =>
    stakeInput.isStakeChosen && ![stake, defaultBetValue.value].includes(stakeInput.safeStakeValue)

  watch(isPaidByBonus, (isPaid) => (wasOnForSlip.value ||= isPaid), { flush: 'sync' })
  // At once, because the stake is fitted to the wallet in the same step as an answer is applied.
  watch(
    () => freebets.validFreeBets.find(isPlayed)?.freeBetId,
    () => {
      const freeBet = freebets.validFreeBets.find(isPlayed)
      if (!freeBet || isOtherStakeChosen(freeBet.amount)) return
      wallet.setIsBonusWalletSelected(false)
      freebets.setSelectedFreeBet(String(freeBet.freeBetId))
      freebets.setFreeBetSwitchChecked(true)
    },
    { flush: 'sync' },
  )
  watch(
    () => wallet.isBonusWalletAvailable && !!wallet.wagerInfo && isPlayed(wallet.wagerInfo),
    (isOffered) => {
      const { availableBalance, maxStake } = wallet.wagerInfo ?? {}
      const stake = Math.min(stakeInput.safeStakeValue, availableBalance ?? 0, maxStake ?? Infinity)
      if (!isOffered || isOtherStakeChosen(stake)) return
      freebets.deactivateFreebetMode()
      wallet.setIsBonusWalletSelected(true)
    },
    { flush: 'sync' },
  )

  return {
    isPaidByBonus,
    /** Where there is a bonus wallet, only a stake from the main balance is boosted. */
    isBoostEarned: computed(() => !isSportBonusWalletEnabled.value || !isPaidByBonus.value),
    isBonusMeant,
    hasBonusLapsed: computed(() => isLoggedIn.value && isBonusMeant.value && !isPaidByBonus.value),
    choosePayer,
    noteBet,
    /** For a slip that begins, or comes back without the bonus that was on. */
    setWasOnForSlip: (wasOn: boolean) => void (wasOnForSlip.value = wasOn),
  }
})
