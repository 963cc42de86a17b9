import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCampaignType, BonusStep } from '@/api/enums/bonuses'
import { getCustomerBonuses } from '@/api/operations/bonuses/customerBonuses'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { Timer } from '@/kernel/time/Timer'
import { offersBonusClose } from '@/casino/game/wallet-modals/lowBalanceOffer'
import { onBeforeUnmount, watch } from 'vue'
import { useAuthorizedLifecycleWebSockets } from '@/stores/subscriptions/useWebSockets'
import { BonusCloseReason, WagerResultType } from '@/api/enums/accountEvents'
import type { CasinoGameActions } from './useCasinoGameActions'

const ZERO_BALANCE_RELOAD_MS = 10_000
const CATCH_UP_MS = 30_000

/** Of free spins that were played to the end, which have a notice of their own. */
const PLAYED_REASONS = [BonusCloseReason.SUCCESSFUL, BonusCloseReason.FREESPIN_LOST]

/** A game learns which wallet pays only when it starts, so it is started again when that changes. */
export function useCasinoGameBonus({
  restartGame,
  restartAnyway,
}: Pick<CasinoGameActions, 'restartGame' | 'restartAnyway'>): void {
  const store = useCasinoGameStore()
  const bonuses = useBonusStore()
  const siteConfig = useSiteConfigStore()
  const sockets = useWebSocketsConfig()
  const { isLoggedIn } = useIsLoggedIn()
  let timer: number | undefined
  /** The start whose free spins have been played. What ends later is another bonus, and the game goes on. */
  let playedStart: typeof store.startGameData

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

  /** While the phone sleeps or has no socket, it hears of no bonus that ends. */
  async function catchUp(silent: boolean): Promise<void> {
    bonuses.fetchBonusWagers().catch(reportQuietly)
    const start = store.startGameData
    if (!start?.freeSpinInfo?.left || start === playedStart) return
    const options = { campaignType: BonusCampaignType.EGS }
    const { egs } = await getCustomerBonuses(useGraphqlClient(), { options }, { silent })
    const areSpinsOver = egs && !egs.some(({ step }) => step === BonusStep.FREESPIN)
    if (areSpinsOver && start === store.startGameData) restartAnyway()
  }

  // Free spins are in no wallet. The provider's page would go on offering them, and take the customer's own money.
  useAuthorizedLifecycleWebSockets({
    method: 'onBonusClosed',
    isEnabled: true,
    polling: { timeout: CATCH_UP_MS, callback: catchUp },
    onMessage({ onBonusClosed: event }) {
      const start = store.startGameData
      if (!event || !start?.freeSpinInfo?.left || start === playedStart) return
      if (PLAYED_REASONS.includes(event.closeReason)) playedStart = start
      else restartAnyway()
    },
  })

  useAuthorizedLifecycleWebSockets({
    method: 'onWagerResult',
    isEnabled: sockets.isCbcBonusWithdrawalAmountEnabled,
    onMessage: ({ onWagerResult }) => onWagerResult?.resultType === WagerResultType.EMPTY_BALANCE && restartNow(),
  })

  onBeforeUnmount(cancelReload)
}
