import { watch } from 'vue'
import type { SlipEntry } from '@/api/types/bets/slip'
import { sumAmounts } from '@/kernel/values/decimals'
import { filterRecord, mapRecord } from '@/kernel/values/reshapeRecord'
import {
  getMetaInfoWithBalanceCheck,
  getMultiSinglesMetaInfo,
  getMultiSinglesMetaInfoForCache,
} from '@/slip/core/multi-singles/getMultiSinglesMetaInfo'
import {
  type MultiSinglesMetaInfo,
  type MultiSinglesMetaRecord,
  validateMultiSinglesMetaStake,
} from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { SlipModules } from '@/slip/core/slip-info/store/slipModules'
import type { SlipState } from '@/slip/core/slip-info/store/slipState'
import type { CommonStake } from './useCommonStake'

export type SinglesStakes = ReturnType<typeof useSinglesStakes>

/** What is staked on each of several singles. Typed stakes wait while the selections are bet on as a combination. */
export function useSinglesStakes(
  state: SlipState,
  amounts: SlipModules['amounts'],
  { setChosenStake, capStake }: CommonStake,
) {
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const wallet = useSlipWalletStore()
  const formatMoney = useFormatMoney()
  const { isLoggedIn } = useIsLoggedIn()
  const { defaultBetValue } = useDefaultBetValue()

  const getBalance = () => (isLoggedIn.value ? wallet.currentBalance : null)
  const getStake = (id: string) => getSafeStakeValue(multiSingles.multiSinglesMetaInfo[id]?.stakeValue)

  function changeStakes(change: (record: MultiSinglesMetaRecord, id: string) => MultiSinglesMetaRecord) {
    multiSingles.setMultiSinglesMetaInfo(mapRecord(multiSingles.multiSinglesMetaInfo, change))
  }

  function offerStakes(slipEntryCache: readonly SlipEntry[], defaultBetAmount: number) {
    const currentMetaInfo = multiSingles.multiSinglesMetaInfo
    multiSingles.setMultiSinglesMetaInfo(
      getMultiSinglesMetaInfoForCache({ slipEntryCache, currentMetaInfo, defaultBetAmount }),
    )
  }

  /** For the only selection, before others join it. What was typed for it stays its own, however they are bet on. */
  function keepFirstStake() {
    offerStakes(state.allEntries.value, stakeInput.safeStakeValue)
    const { isStakeChosen: isTyped } = stakeInput
    changeStakes((record) => ({ ...record, stakeWasEdited: isTyped, clearValueOnFocus: !isTyped }))
  }

  /** At once, since the customer may type before the server has answered. What was one bet makes no dearer singles. */
  function startSingles({ wasOneBet = false } = {}) {
    if (wasOneBet && multiSingles.sameStakeForSingles) {
      state.noteUnconfirmed({ wholeStake: stakeInput.safeStakeValue })
      capStake()
    }
    offerStakes(state.slipEntries.value, Math.min(stakeInput.safeStakeValue, defaultBetValue.value))
    offerStakes(state.slipEntryCache.value, defaultBetValue.value)
    spreadCommonStake()
  }

  /** Where one stake is for all, the customer has given them another than they started with. */
  function isCommonStakeChanged(): boolean {
    const { wholeStake } = state.unconfirmed.value
    return wholeStake !== undefined && stakeInput.safeStakeValue !== Math.min(wholeStake, defaultBetValue.value)
  }

  /** For singles that become one bet again. It has its own stake back, unless the customer has typed another since. */
  function resumeWholeStake() {
    const { wholeStake = 0 } = state.unconfirmed.value
    if (wholeStake > stakeInput.safeStakeValue && !isCommonStakeChanged()) setChosenStake(wholeStake)
    state.noteUnconfirmed({ wholeStake: undefined })
  }

  /** For an answer with new limits. The stakes stay. */
  function refreshSinglesStakes() {
    const previousValue = multiSingles.multiSinglesMetaInfo
    const metaInfo = getMultiSinglesMetaInfo({
      previousValue,
      batchedSlipInfo: state.batchedSlipInfo.value,
      defaultBetAmount: defaultBetValue.value,
      formatMoney,
    })
    if (Object.keys(metaInfo).length > 0) {
      multiSingles.setMultiSinglesMetaInfo(metaInfo)
      spreadCommonStake()
    } else if (!state.isMultiSinglesMode.value) {
      const isWaiting = ({ stakeWasEdited }: MultiSinglesMetaRecord) =>
        stakeWasEdited && state.slipEventsCount.value > 1
      multiSingles.setMultiSinglesMetaInfo(filterRecord(previousValue, isWaiting))
    }
  }

  /** The common stake is for the last single from now on, which may have been left out of what the others cost. */
  function keepLastStake(earlier: MultiSinglesMetaInfo) {
    const counted = Object.values(earlier).filter(({ isLeftOut }) => !isLeftOut)
    const total = sumAmounts(counted.map(({ stakeValue }) => getSafeStakeValue(stakeValue)))
    for (const stake of state.selectedIds.value.map(getStake)) {
      setChosenStake(stake)
      state.noteUnconfirmed({ wholeStake: undefined, risenStake: stake > total ? stake : undefined })
    }
  }

  /** With one stake for all, each single carries it as well. So a change of that setting changes no stake. */
  function spreadCommonStake() {
    if (!multiSingles.sameStakeForSingles || !state.isMultiSinglesMode.value) return
    const { stakeInputValue: stakeValue } = stakeInput
    changeStakes((record) => validateMultiSinglesMetaStake({ record: { ...record, stakeValue }, formatMoney }))
  }

  /** One stake for all must make none of them dearer. */
  function shareLowestStake() {
    const stakes = Object.keys(multiSingles.multiSinglesMetaInfo).map(getStake)
    if (multiSingles.sameStakeForSingles && state.isMultiSinglesMode.value && stakes.length > 0)
      setChosenStake(Math.min(...stakes))
  }

  watch(() => stakeInput.stakeInputValue, spreadCommonStake, { flush: 'sync' })
  // The setting can come with a login, or from another device.
  watch(() => multiSingles.sameStakeForSingles, shareLowestStake, { flush: 'sync' })

  /** For selections that the server has moved to another line. Both lists are in the same order. */
  function handOverStakes(fromIds: readonly string[], toIds: readonly string[]) {
    const records = Object.entries(multiSingles.multiSinglesMetaInfo)
    multiSingles.setMultiSinglesMetaInfo(
      Object.fromEntries(records.map(([id, record]) => [toIds[fromIds.indexOf(id)] ?? id, record])),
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

  const isTotalOverBalance = () => amounts.multiSinglesTotalPrice.value > (getBalance() ?? Infinity)
  watch([isTotalOverBalance, amounts.multiSinglesTotalPrice], ([isOver], [wasOver]) => {
    if (isOver || wasOver) checkMultiSinglesStakeOverBalance()
  })

  return {
    getStake,
    changeStakes,
    keepFirstStake,
    startSingles,
    isCommonStakeChanged,
    resumeWholeStake,
    refreshSinglesStakes,
    keepLastStake,
    shareLowestStake,
    handOverStakes,
    checkMultiSinglesStakeOverBalance,
  }
}
