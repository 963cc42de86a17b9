/*
 * Connects the share store to the router. A share is started without being awaited, then the modal
 * flag is raised and the share route is pushed, so the screen opens while the save still runs and
 * takes the outcome from the store. For the last bet it also decides between a bet with an id and
 * a group of placed singles.
 */
import { computed } from 'vue'
import { UiAccountType } from '@/api/enums/payments'
import { useAppRouter } from '@/routing/useAppRouter'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type PlacedBetShareRequest, type SharedBetDescription, ShareEventSource } from './shareRequests'
import { useSlipShareStore } from './useSlipShareStore'

/** Starts a share and opens its screen, which waits for the server's answer. */
export function useSlipShare() {
  const share = useSlipShareStore()
  const placing = usePlaceBetStore()
  const wallet = useSlipWalletStore()
  const freebets = useFreebetStore()
  const router = useAppRouter()

  function openShareScreen() {
    share.showSharedModal()
    void router.push({ name: RouteName.SLIP_SHARE })
  }

  function showSlipShareDialog() {
    void share.shareCurrentSlipData()
    openShareScreen()
  }

  function showBetShareDialog(request: PlacedBetShareRequest, description: SharedBetDescription) {
    void share.shareBetById(request, description)
    openShareScreen()
  }

  function shareLastBet() {
    const { lastBetId: betId } = placing
    // Without a bet id there is no one bet to ask for, so the placed singles are saved as a slip.
    // The amount switcher stays untouched, as that save carries no amount setting.
    if (!betId) {
      void share.shareLastPlacedSingles()
      return openShareScreen()
    }
    // Either a bonus wallet in use or a current freebet is enough for SBC.
    const accountType = wallet.isUsingBonusWallet || freebets.currentFreeBet ? UiAccountType.SBC : UiAccountType.MAIN
    share.showAmountSwitcher()
    showBetShareDialog(
      { betId, accountType, showAmount: true, eventSource: ShareEventSource.ACCEPTED_BET },
      share.currentSuccessData,
    )
  }

  return {
    isCurrentSlipShareEnabled: computed(() => share.isCurrentSlipShareEnabled),
    isCustomerBetShareEnabled: computed(() => share.isCustomerBetShareEnabled),
    showAmountSwitcher: share.showAmountSwitcher,
    showSlipShareDialog,
    showBetShareDialog,
    shareLastBet,
  }
}
