import { onScopeDispose, type Ref, watch } from 'vue'
import { type LowBalanceOffer, offersBonusClose } from './lowBalanceOffer'
import { useI18n } from '@/stores/i18n/useI18n'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useBonusModalsStore } from '@/bonuses/withdrawal/useBonusModalsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useLowBalancePopupAnalytics } from './useLowBalancePopupAnalytics'
import { useCustomerFinalBalance } from '@/bonuses/balance/useCustomerFinalBalance'
import { useSettleWait } from './useSettleWait'
import { ModalType } from '@/api/enums/casino'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { BonusCampaignType } from '@/api/enums/bonuses'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { usePress } from '@/stores/press/usePress'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { leaveFullscreen, queueWalletModal } from './queueWalletModal'
import EgsGameSingleBonusWagerCloseModal from './views/EgsGameSingleBonusWagerCloseModal.vue'
import EgsGameInsufficientBonusBalanceModal from './views/EgsGameInsufficientBonusBalanceModal.vue'
import type { CountdownFields } from './views/walletModals'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'

/** What the latest starts have said of the wallets. */
export interface WalletState {
  bonusId: Readonly<Ref<number>>
  offer: Readonly<Ref<LowBalanceOffer>>
}

/** The countdown to the end of an emptied casino bonus, which the customer may also end at once. */
export function useEmptiedBonusOffer({ bonusId, offer }: WalletState) {
  const { $t } = useI18n()
  const bonuses = useBonusStore()
  const flags = useBonusModalsStore()
  const siteConfig = useSiteConfigStore()
  const analytics = useLowBalancePopupAnalytics()
  const { bonusAmount } = useCustomerFinalBalance()
  const wait = useSettleWait(
    () => bonusAmount.value,
    () => offer.value.minBalance ?? 0,
  )

  const isSingle = () => offer.value.modalType === ModalType.SINGLE_BONUS_WAGER_CLOSE
  let refusedId = 0
  /** The open dialog, and what the wallet held when it opened. */
  let countdown: { dialogId: string; baseline?: number } | undefined

  const { press: refuseBonus } = usePress(
    async (bonusId: number) => {
      if (bonusId === refusedId) return
      const refusal = { bonusId, campaignType: BonusCampaignType.EGS, emptyBalance: true, preview: false }
      try {
        await useProfileBonusesStore().refuseBonus(refusal)
      } catch (error) {
        // It has ended already.
        if (!toAbstractError(error).code.equals('REFUSE_NOT_AVAILABLE')) throw error
      }
      refusedId = bonusId
    },
    {
      onUnknown() {
        showOutcomeUnknown()
        return bonuses.fetchBonusWagers()
      },
    },
  )

  function reset(): void {
    countdown = undefined
    flags.setInsufficientBonusBalanceModalState(false)
  }

  function open(): void {
    if (flags.isInsufficientBonusBalanceModal) return
    leaveFullscreen()
    analytics.sendLowBalancePopupView()
    // The next bonus may have begun by the time that the dialog is answered.
    const emptiedId = bonusId.value
    const emptiedBalance = bonuses.bonusCbc?.walletBalanceNumber ?? Infinity
    const buttonText = isSingle() ? $t('TOVU_GP_SINGLE_BONUS_WAGER_CLOSE_BTN') : $t('TOVU_GP_BONUS_BALANCE_TIMER_BTN')
    let isExpired = false

    const dialog = queueWalletModal(
      isSingle() ? EgsGameSingleBonusWagerCloseModal : EgsGameInsufficientBonusBalanceModal,
      {
        // The game's start and the wager's updates both name a time, and the later one stands.
        timer: Math.max(offer.value.resultWagerAfterTimestamp ?? 0, bonuses.resultWagerTimestamp) || undefined,
        callback() {
          isExpired = true
          // A late win may have come after the game's page, which watches for one, had gone.
          if ((bonuses.bonusCbc?.walletBalanceNumber ?? 0) <= emptiedBalance) void refuseBonus(emptiedId)
        },
      } satisfies CountdownFields,
    )
    dialog.subscribe({
      [DialogAction.CONFIRM]() {
        analytics.sendLowBalancePopupCtaButton(buttonText)
        return refuseBonus(emptiedId)
      },
      [DialogAction.MODAL_CLOSE]() {
        reset()
        if (!isExpired) analytics.sendLowBalancePopupCloseButton()
      },
    })
    countdown = { dialogId: dialog.id, baseline: bonuses.bonusCbc && bonusAmount.value }
    flags.setInsufficientBonusBalanceModalState(true)
  }

  watch(
    () => bonuses.resultWagerTimestamp,
    (timestamp) => {
      if (timestamp <= 0 || flags.isInsufficientBonusBalanceModal || !offersBonusClose(offer.value)) return
      const { lowBalanceModalShowDelay, lowBalanceSingleBonusModalShowDelay } = siteConfig.externalGames ?? {}
      void wait.start(isSingle() ? lowBalanceSingleBonusModalShowDelay : lowBalanceModalShowDelay, open)
    },
  )

  // A late win brings the bonus back to life.
  watch(bonusAmount, (amount) => {
    if (!countdown) return
    countdown.baseline ??= amount
    if (amount <= countdown.baseline) return
    useDialogs().closeDialog(countdown.dialogId)
    wait.abort()
    reset()
  })

  onScopeDispose(reset)
  return { open }
}
