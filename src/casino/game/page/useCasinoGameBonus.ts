import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { Timer } from '@/kernel/time/Timer'
import { offersBonusClose } from '@/casino/game/wallet-modals/lowBalanceOffer'
import { onBeforeUnmount, watch } from 'vue'
import { useAuthorizedLifecycleWebSockets } from '@/stores/subscriptions/useWebSockets'
import { WagerResultType } from '@/api/enums/accountEvents'

const ZERO_BALANCE_RELOAD_MS = 10_000

/** A game learns which wallet pays only when it starts, so it is started again when that changes. */
export function useCasinoGameBonus(restartGame: () => void): void {
  const store = useCasinoGameStore()
  const bonuses = useBonusStore()
  const siteConfig = useSiteConfigStore()
  const sockets = useWebSocketsConfig()
  const { isLoggedIn } = useIsLoggedIn()
  let timer: number | undefined

  const cancelReload = () => Timer.clearTimeout(timer)

  function restartNow(): void {
    cancelReload()
    restartGame()
  }

  function onWalletEmptied(): void {
    cancelReload()
    if (offersBonusClose(store.startGameData?.lowBalanceModal)) return
    timer = Timer.setTimeout(
      restartGame,
      siteConfig.externalGames?.gameZeroBalanceReloadTimeout || ZERO_BALANCE_RELOAD_MS,
    )
  }

  watch([() => bonuses.bonusCbc, isLoggedIn], ([wallet, isIn], [before, wasIn]) => {
    if (!isIn || !wasIn || wallet?.walletBalanceNumber) cancelReload()
    else if (before && !wallet) restartNow()
    else if (before?.walletBalanceNumber) onWalletEmptied()
  })

  watch(
    () => bonuses.wagerCreatedData,
    (wager) => {
      // The notice that ends the free spins makes this restart. Without spins left there is none.
      const isLeftToNotice =
        sockets.isFlexibleFreeSpinBetLimitNotificationEnabled.value && store.startGameData?.freeSpinInfo?.left
      if (wager && !isLeftToNotice) restartGame()
    },
  )

  useAuthorizedLifecycleWebSockets({
    method: 'onWagerResult',
    isEnabled: sockets.isCbcBonusWithdrawalAmountEnabled,
    onMessage: ({ onWagerResult }) => onWagerResult?.resultType === WagerResultType.EMPTY_BALANCE && restartNow(),
  })

  onBeforeUnmount(cancelReload)
}
