import type { Ref } from 'vue'
import { type ActiveButton, ButtonActionType, type CollectEvent } from '@/bonuses/my-bonuses/cards/cardRecords'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { useBalanceWithdrawSuccessModal } from '@/bonuses/withdrawal/useBalanceWithdrawSuccessModal'
import { isBonusTransferError, useBonusCollectSubmitHandler } from '@/bonuses/withdrawal/useBonusCollectSubmitHandler'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { usePress } from '@/stores/press/usePress'
import { reportDecline } from './bonusPageAnalytics'

export function useBonusCollection(activeButton: Ref<ActiveButton | undefined>, refreshAfterAction: () => void) {
  const store = useProfileBonusesStore()
  const formatMoney = useFormatMoney()
  const { showFailNotificationModal } = useBonusCollectSubmitHandler()
  const { showSuccessModal, hideSuccessModal, ...success } = useBalanceWithdrawSuccessModal()

  const { press: showCollectModal } = usePress(
    ({ bonus }: CollectEvent) => {
      activeButton.value = { id: bonus.bonusId, type: ButtonActionType.COLLECT }
      reportDecline(bonus)
      store.setWaitingRefreshDelay(true)
      return store.collectBonus({ bonus })
    },
    {
      onDone(amount) {
        if (amount) showSuccessModal(formatMoney(amount), amount)
        refreshAfterAction()
      },
      onRefused(error) {
        store.setWaitingRefreshDelay(false)
        if (isBonusTransferError(error)) void showFailNotificationModal()
        activeButton.value = undefined
      },
      onUnknown() {
        showOutcomeUnknown()
        refreshAfterAction()
      },
      onSettled: () => store.setHideSwitcher(false),
    },
  )

  function handleCloseSuccessModal() {
    hideSuccessModal()
    activeButton.value = undefined
  }

  return { ...success, showCollectModal, handleCloseSuccessModal }
}
