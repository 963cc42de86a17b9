import { watch } from 'vue'
import { getMetaInfoWithBalanceCheck, getMultiSinglesMetaInfo } from '@/slip/core/multi-singles/getMultiSinglesMetaInfo'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { SlipAmounts } from './deriveSlipAmounts'
import type { SlipState } from './slipState'

export type SlipStakes = ReturnType<typeof useSlipStakes>

/** Keeps the common stake and those of the singles in step with the slip's limits. */
export function useSlipStakes(state: SlipState, amounts: SlipAmounts) {
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const wallet = useSlipWalletStore()
  const customer = useCustomerDataStore()
  const formatMoney = useFormatMoney()
  const { isLoggedIn } = useIsLoggedIn()
  const { defaultBetValue } = useDefaultBetValue()

  const getBalance = () => (isLoggedIn.value ? wallet.currentBalance : null)

  function setStakeWithinLimits(value?: number | null) {
    stakeInput.safeSetStakeValue({ value, minStake: amounts.minStake.value, maxStake: amounts.maxStake.value })
  }

  function refreshSinglesStakes() {
    multiSingles.setMultiSinglesMetaInfo(
      getMultiSinglesMetaInfo({
        batchedSlipInfo: state.batchedSlipInfo.value,
        previousValue: multiSingles.multiSinglesMetaInfo,
        betsInfo: state.betsInfo.value,
        defaultBetAmount: defaultBetValue.value,
        priceChangePolicy: customer.priceChangePolicy,
        balance: getBalance(),
        formatMoney,
      }),
    )
  }

  function checkMultiSinglesStakeOverBalance() {
    multiSingles.setMultiSinglesMetaInfo(
      getMetaInfoWithBalanceCheck({
        balance: getBalance(),
        currentMetaInfo: multiSingles.multiSinglesMetaInfo,
        multiSinglesAvailableForBet: amounts.multiSinglesAvailableForBet.value,
        lastModifiedId: multiSingles.lastModifiedId,
      }),
    )
    multiSingles.setLastModifiedMultiSingleId(null)
  }

  watch(amounts.multiSinglesTotalPrice, (total, previous) => {
    if (Math.max(total, previous) > (getBalance() ?? Infinity)) checkMultiSinglesStakeOverBalance()
  })

  return {
    setStakeWithinLimits,
    refreshSinglesStakes,
    checkMultiSinglesStakeOverBalance,
    resetStakeToDefault: () => setStakeWithinLimits(defaultBetValue.value),
    /** Never to a freebet's amount: when the freebet goes, the customer's own money would be staked at it. */
    autofixCurrentStakeValue: () => setStakeWithinLimits(stakeInput.safeStakeValue || defaultBetValue.value),
  }
}
