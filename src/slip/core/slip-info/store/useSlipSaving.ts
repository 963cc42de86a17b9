import { computed, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { deleteForgottenBetSlip } from '@/api/operations/bets/betSlip'
import { logger } from '@/kernel/logging/logger'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipLocalStorage } from '@/slip/core/saved-slip/slipSnapshot'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { SlipAmounts } from './deriveSlipAmounts'
import type { SlipState } from './slipState'

export type SlipSaving = ReturnType<typeof useSlipSaving>

/** A slip is kept on the device or, but for its stakes and the agreed prices, on the server. A quick one over a stream is not. */
export function useSlipSaving(state: SlipState, amounts: SlipAmounts) {
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const payer = useSlipPayerStore()
  const stream = useSlipStreamModeStore()
  const customer = useCustomerDataStore()
  const { isSlipSavingOnBackendFeatureEnabled } = useSlipSiteConfigSettings()
  const { saveSnapshot, clearSnapshot, saveStakes, clearStakes, isChangedElsewhere } = useSlipLocalStorage()

  /** Not before it is known whose slip it is: the stakes on the device are one customer's. */
  const isSavedOnServer = computed(() => customer.isLoaded && isSlipSavingOnBackendFeatureEnabled.value)

  /**
   * In the background, the answer to what the customer did last is still to be saved, but never over the slip of the tab
   * that they use by now.
   */
  const isKept = () => !stream.isStreamMode && !(document.hidden && isChangedElsewhere())

  /** A slip that has just been placed is still shown, but must not find its way back into the snapshot. */
  let isSnapshotCleared = false

  function saveToLocalStorage() {
    const batchedSlipInfo = state.batchedSlipInfo.value
    // An empty slip is never written: the snapshot may be one that is being restored, or that could not be yet.
    if (!batchedSlipInfo || !isKept()) return
    isSnapshotCleared = false
    const staking = {
      stakeInputValue: stakeInput.stakeInputValue,
      multiSinglesMetaInfo: multiSingles.multiSinglesMetaInfo,
      hasBonusStake: payer.isBonusAgreed,
      lostSelections: state.lostSelections.value,
      areSinglesForced: state.areSinglesForced.value,
      isLastLeftOut: state.isLastLeftOut.value,
      parkedStakes: state.parkedStakes.value,
      stakedBy: state.stakedBy.value,
      stakedIn: state.stakedIn.value,
      selectedEntriesIds: state.selectedIds.value,
      betsInfo: state.betsInfo.value,
      agreedTerms: state.agreedTerms.value,
      comboId: state.currentComboDaysId.value,
    }
    if (isSavedOnServer.value) return saveStakes(staking)
    saveSnapshot({
      ...staking,
      batchedSlipInfo,
      betMode: state.betMode.value,
      lastBetTimeStamp: state.lastBetTimeStamp.value,
      lastBetLogin: state.lastBetTimeStamp.value === null ? undefined : state.lastBetLogin.value,
      bookingCode: state.bookingCode.value,
    })
  }

  onLogout(clearStakes)

  function clearLocalStorageState() {
    isSnapshotCleared = true
    clearSnapshot()
  }

  function deleteSavedSlip() {
    clearLocalStorageState()
    if (!isSavedOnServer.value) return
    clearStakes()
    deleteForgottenBetSlip(useGraphqlClient(), { options: {} }, { silent: true }).catch((error: unknown) =>
      logger.warn('Unable to delete the saved slip', error),
    )
  }

  function setBookingCode(code: string | null) {
    state.bookingCode.value = code
    saveToLocalStorage()
  }

  // These change without an answer of the server.
  watch(
    [
      amounts.multiSinglesTotalPrice,
      () => stakeInput.stakeInputValue,
      () => multiSingles.multiSinglesMetaInfo,
      () => payer.isBonusAgreed,
      state.lostSelections,
      state.areSinglesForced,
      state.isLastLeftOut,
      state.betMode,
      state.stakedBy,
      state.stakedIn,
    ],
    () => {
      if (!isSnapshotCleared) saveToLocalStorage()
    },
  )

  return { isSavedOnServer, isKept, saveToLocalStorage, clearLocalStorageState, deleteSavedSlip, setBookingCode }
}
