import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useAuthorizedLifecycleWebSockets } from '@/stores/subscriptions/useWebSockets'
import { BonusCloseReason } from '@/api/enums/accountEvents'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { leaveFullscreen } from './queueWalletModal'
import { watch } from 'vue'

/** When a bonus expires, the game goes on with the customer's own money, while the finger may still be on its button. */
export function useLapsedBonusNotice(): void {
  const { $t } = useI18n()
  const game = useCasinoGameStore()
  const bonuses = useBonusStore()
  let hasWalletGone = false
  let areSpinsFree = false
  let haveSpinsExpired = false

  function tell(): void {
    hasWalletGone = haveSpinsExpired = false
    if (game.isDemo || game.isGamePreviewMode) return
    leaveFullscreen()
    useDialogs().showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: { confirmMessage: $t('TOVU_GP_BONUS_EXPIRED') },
    })
  }

  // The wallet goes before or after the reason comes, which is held only for a moment.
  watch(
    [() => bonuses.bonusCbc, () => bonuses.bonusCloseReason] as const,
    ([wallet, reason], [walletBefore]) => {
      if (walletBefore && !wallet) hasWalletGone = true
      if (wallet || !hasWalletGone || !reason) return
      if (reason === BonusCloseReason.EXPIRED) tell()
      hasWalletGone = false
    },
    { flush: 'sync' },
  )

  useAuthorizedLifecycleWebSockets({
    method: 'onBonusClosed',
    isEnabled: true,
    onMessage({ onBonusClosed: event }) {
      if (!event || !areSpinsFree) return
      // Either they have been played, or the game starts again and tells anew.
      areSpinsFree = false
      haveSpinsExpired = event.closeReason === BonusCloseReason.EXPIRED
    },
  })

  // After free spins only the next start tells what pays: it may be others, or a bonus wallet.
  watch(
    () => game.startGameData,
    (start) => {
      if (!start || game.isDemo) return
      areSpinsFree = !!start.freeSpinInfo?.left
      if (haveSpinsExpired && !areSpinsFree && !bonuses.bonusCbc) tell()
      haveSpinsExpired = false
    },
    { immediate: true },
  )
}
