import { computed, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { deleteForgottenBetSlip } from '@/api/operations/bets/betSlip'
import { logger } from '@/kernel/logging/logger'
import { SERVER_SLIP_STORAGE_KEY, useSlipLocalStorage } from '@/slip/core/saved-slip/slipSnapshot'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/** A slip is kept on the device or, but for its stakes and the agreed prices, on the server. A quick one over a stream is not. */
export function useSlipSaving(state: SlipState, { staking }: SlipModules['stakes']) {
  const { batchedSlipInfo, lastBetTimeStamp, bookingCode, isUnderPlacement } = state
  const stream = useSlipStreamModeStore()
  const customer = useCustomerDataStore()
  const { isSlipSavingOnBackendFeatureEnabled } = useSlipSiteConfigSettings()
  const { saveSnapshot, clearSnapshot } = useSlipLocalStorage()

  /** Not before it is known whose slip it is: the stakes on the device are one customer's. */
  const isSavedOnServer = computed(() => customer.isLoaded && isSlipSavingOnBackendFeatureEnabled.value)

  function saveToLocalStorage() {
    // An empty slip is never written: the snapshot may be one that is being restored, or that could not be yet.
    if (!batchedSlipInfo.value || stream.isStreamMode) return
    const snapshot = {
      ...staking.value,
      batchedSlipInfo: batchedSlipInfo.value,
      lastBetTimeStamp: lastBetTimeStamp.value,
      bookingCode: bookingCode.value,
    }
    if (!isSavedOnServer.value) return saveSnapshot(snapshot)
    clearSnapshot()
    saveSnapshot(snapshot, SERVER_SLIP_STORAGE_KEY)
  }

  function deleteSavedSlip() {
    clearSnapshot()
    if (!isSavedOnServer.value) return
    clearSnapshot(SERVER_SLIP_STORAGE_KEY)
    deleteForgottenBetSlip(useGraphqlClient(), { options: {} }, { silent: true }).catch((error: unknown) =>
      logger.warn('Unable to delete the saved slip', error),
    )
  }

  // A slip that has just been placed is still shown, but must not find its way back into the snapshot.
  watch([staking, batchedSlipInfo, lastBetTimeStamp, bookingCode, isUnderPlacement, isSavedOnServer], () => {
    if (!isUnderPlacement.value) saveToLocalStorage()
  })
  onLogout(() => clearSnapshot(SERVER_SLIP_STORAGE_KEY))

  return {
    isSavedOnServer,
    saveToLocalStorage,
    clearLocalStorageState: () => clearSnapshot(),
    deleteSavedSlip,
    setBookingCode: (code: string | null) => void (bookingCode.value = code),
  }
}
