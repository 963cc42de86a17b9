/*
 * Watches the customer's balance and, once it falls below the minimum of the latest offer, lets it
 * settle and then queues a dialog with two ways on: a deposit, or a switch of the wager source to
 * the bonus wallet. A flag in the bonus modals store marks the dialog as open, which keeps a
 * second one from being queued. The returned open skips the settle wait and the balance check, so
 * its caller decides when the offer is due.
 */
import type { WalletState } from './useEmptiedBonusOffer'
import { useBonusModalsStore } from '@/bonuses/withdrawal/useBonusModalsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCustomerFinalBalance } from '@/bonuses/balance/useCustomerFinalBalance'
import { useSettleWait } from './useSettleWait'
import { WagerSourceWalletType } from '@/api/enums/bonuses'
import { doChangeWagerSourceWallet } from '@/api/operations/bonuses/wagers'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { useStillHere } from '@/routing/useStillHere'
import { usePress } from '@/stores/press/usePress'
import { leaveFullscreen, openDeposits, queueWalletModal } from './queueWalletModal'
import EgsGameInsufficientFundsToBetModal from './views/EgsGameInsufficientFundsToBetModal.vue'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { onScopeDispose, watch } from 'vue'
import { ModalType } from '@/api/enums/casino'

/** With the main balance spent, the customer may deposit or go on with the bonus wallet. */
export function useDepositOrBonusOffer({ bonusId, offer }: WalletState) {
  const flags = useBonusModalsStore()
  const siteConfig = useSiteConfigStore()
  const { balance } = useCustomerFinalBalance()
  // Read anew on each call, so a later start's minimum applies even to a wait that is already
  // running.
  const getThreshold = () => offer.value.minBalance ?? 0
  const wait = useSettleWait(() => balance.value, getThreshold)

  const isStillHere = useStillHere()
  const reset = () => flags.setDepositOrBonusModalState(false)

  const { press: switchToBonusWallet } = usePress(
    async () => {
      const options = { bonusId: bonusId.value, wagerSourceWalletType: WagerSourceWalletType.EGS }
      readAcknowledgement(await doChangeWagerSourceWallet(useGraphqlClient(), { options }))
    },
    {
      // For the game alone: another page would lose what the customer is doing there.
      onDone: async () => (await isStillHere()) && reloadLocation(),
      // After a failure the game goes on with the main balance, so the offer may come again.
      onSettled: reset,
    },
  )

  function open(): void {
    // The settle wait is asynchronous, and a caller may use open directly, so the flag is checked
    // here as well as in the watcher.
    if (flags.isDepositOrBonusModal) return
    leaveFullscreen()
    queueWalletModal(EgsGameInsufficientFundsToBetModal).subscribe({
      [DialogAction.CONFIRM]: openDeposits,
      [DialogAction.SECONDARY_CLICK]: () => switchToBonusWallet(),
      [DialogAction.MODAL_CLOSE]: reset,
    })
    flags.setDepositOrBonusModalState(true)
  }

  watch(balance, (amount) => {
    const isOffered = offer.value.walletType === 'MAIN' && offer.value.modalType === ModalType.DEPOSIT_OR_BONUS
    // The limit itself does not count as low here: with a minBalance of 10, a change to 10 starts
    // nothing, while 9.99 starts the wait.
    if (!isOffered || amount >= getThreshold() || flags.isDepositOrBonusModal) return
    // Each further low balance replaces the running wait, so a series of stakes leads to one offer
    // at most.
    void wait.start(siteConfig.externalGames?.lowBalanceModalShowDelay, open)
  })

  // The flag lives in a store and would outlast this scope, blocking the offer on the next game
  // page.
  onScopeDispose(reset)
  return { open }
}
