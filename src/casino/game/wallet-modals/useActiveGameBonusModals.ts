/*
 * Turns the data of a game's start into wallet dialogs. Each start updates two shared refs, the
 * bonus id and the low balance offer, which the three offer composables read; explanations are
 * queued first, then the offer that the modal type selects. Offers that the start does not show at
 * once can still come later, as the composables follow the balances.
 */
import { useRunDownOffers } from './useRunDownOffers'
import type { EgsStartGameData } from '@/api/types/casino/start'
import { useBonusModalsStore } from '@/bonuses/withdrawal/useBonusModalsStore'
import { queueWalletModal } from './queueWalletModal'
import EgsGameWagerBonusNotAvailableModal from './views/EgsGameWagerBonusNotAvailableModal.vue'
import { getAnswer } from '@/stores/dialogs/askDialog'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useAppRouter } from '@/routing/useAppRouter'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import EgsGameWagerBonusStartModal from './views/EgsGameWagerBonusStartModal.vue'
import EgsGameBonusWalletInfoModal from './views/EgsGameBonusWalletInfoModal.vue'
import { ref, shallowRef } from 'vue'
import { isBonusCloseType, type LowBalanceOffer } from './lowBalanceOffer'
import { useDepositOrBonusOffer } from './useDepositOrBonusOffer'
import { useEmptiedBonusOffer } from './useEmptiedBonusOffer'
import { useLapsedBonusNotice } from './useLapsedBonusNotice'
import { ModalType } from '@/api/enums/casino'

async function explainMissingBonus(): Promise<void> {
  const answer = await getAnswer(queueWalletModal(EgsGameWagerBonusNotAvailableModal))
  // Any other answer, such as closing the dialog, leaves the customer in the game.
  if (answer === DialogAction.SECONDARY_CLICK) await useAppRouter().push({ name: CasinoRouteName.CASINO_LOBBY })
}

function explainBonusWallet(data: EgsStartGameData): void {
  const flags = useBonusModalsStore()

  if (data.showBonusWagerUnavailableModal) void explainMissingBonus()
  // The flag lives in a store, so the explanation is not repeated by the next game either. It is
  // raised as soon as the dialog is queued, whether or not it has been read.
  if (data.hybridBonusModal?.show && !flags.isBonusWagerStartInfoModal) {
    queueWalletModal(EgsGameWagerBonusStartModal, { amount: data.hybridBonusModal.minBalance ?? 0 })
    flags.setBonusWagerStartInfoModalState(true)
  }
  // The dialog takes the bet limit as its props, so without one it is skipped and the flag stays
  // down for a later start.
  if (data.showHybridWagerFromBonusWalletModal && data.maxBetLimit && !flags.isBonusWalletInfoModal) {
    queueWalletModal(EgsGameBonusWalletInfoModal, data.maxBetLimit)
    flags.setBonusWalletInfoModalState(true)
  }
}

/** Opens the offers that a game's start asks for, and follows the balances until its owner goes away. */
export function useActiveGameBonusModals() {
  const bonusId = ref(0)
  // Empty until a start brings an offer; its missing modal type matches no branch below.
  const offer = shallowRef<LowBalanceOffer>({})
  const depositOrBonus = useDepositOrBonusOffer({ bonusId, offer })
  const emptiedBonus = useEmptiedBonusOffer({ bonusId, offer })
  const runDown = useRunDownOffers({ bonusId, offer })
  useLapsedBonusNotice()

  // A missing or unlisted type opens nothing.
  function openLowBalanceOffer(type?: ModalType | null): void {
    if (type === ModalType.DEPOSIT_OR_BONUS) depositOrBonus.open()
    else if (isBonusCloseType(type)) emptiedBonus.open()
    else if (type === ModalType.CANCEL_WITHDRAWAL) void runDown.offerCancellationIfDue()
    else if (type === ModalType.DEPOSIT) runDown.offerDeposit()
  }

  function handleBonusModal(data: EgsStartGameData): void {
    // A start without a bonus id, or with 0, keeps the one known before; so does an absent offer
    // on the next line. The refs must be set before anything opens, because the offers read them.
    bonusId.value = data.bonusId || bonusId.value
    offer.value = data.lowBalanceModal ?? offer.value
    // An offer shown now counts as handled, while one with show false leaves the run-down check
    // free to act later. Data without an offer leaves that state as it was.
    if (data.lowBalanceModal) runDown.setHandled(!!data.lowBalanceModal.show)
    explainBonusWallet(data)
    if (data.lowBalanceModal?.show) openLowBalanceOffer(offer.value.modalType)
  }

  return { handleBonusModal }
}
