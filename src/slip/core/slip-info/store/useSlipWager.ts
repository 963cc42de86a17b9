import { computed, watch } from 'vue'
import { useSlipWalletSettings } from '@/slip/core/wallet/useSlipWalletSettings'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import type { SlipState } from './slipState'

/** Keeps the bonus wallet informed of the wager that the server offers for the slip. */
export function useSlipWager(state: SlipState) {
  const wallet = useSlipWalletStore()
  const { isSportBonusWalletEnabled } = useSlipWalletSettings()

  const currentWagerInfo = computed(() =>
    isSportBonusWalletEnabled.value && !state.isMultiSinglesMode.value
      ? (state.combiOrFirstSlip.value?.wager ?? null)
      : null,
  )
  const hasEventAfterExpiry = computed(() => {
    const expiredAt = currentWagerInfo.value?.expiredAt
    return !!expiredAt && state.allEntries.value.some(({ kickoff }) => !!kickoff && kickoff > expiredAt)
  })

  // At once, because the stake is fitted to the wallet's limits in the same step as an answer is applied.
  watch(currentWagerInfo, (wager) => wallet.setWalletStoreWagerInfo(wager), { immediate: true, flush: 'sync' })
  watch(hasEventAfterExpiry, (isAfter) => wallet.setHasEventAfterBonusExpiry(isAfter), {
    immediate: true,
    flush: 'sync',
  })

  return {
    currentWagerInfo,
    currentBonusId: computed(() => (wallet.isUsingBonusWallet ? (currentWagerInfo.value?.bonusId ?? null) : null)),
  }
}
